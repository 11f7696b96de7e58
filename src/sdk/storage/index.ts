export * from './account.ts';
export * from './engine.ts';
export * from './games.ts';
export * from './keyValue.ts';
export * from './speech.ts';
export * from './tables.ts';
export { applyUnwrittenChanges, changeRow, getUnwrittenChange } from './unwritten.ts';
export * from './upsert.ts';
