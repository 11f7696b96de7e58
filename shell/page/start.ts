import './device.ts';

// Bundling may reorder plain imports, and the app's modules read the device while they load.
await import('./app.ts');
