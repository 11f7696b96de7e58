import './device.ts';

// Imported dynamically, since a bundler may reorder static imports and `device.ts` has to run first.
await import('./app.ts');
