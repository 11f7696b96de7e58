export * from './events.ts';
export * from './tutorial.ts';
