export * from './clearAccountState.ts';
export * from './common/actions.ts';
export * from './config/actions.ts';
export * from './navigation/actions.ts';
export * from './navigation/pages.ts';
