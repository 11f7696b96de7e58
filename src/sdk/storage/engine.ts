import { Manager, type Migrations } from './manager.ts';
import { SystemDB } from './sqlite.ts';
import { migrations } from './tables.ts';

let sharedManager: Manager | undefined;

/** Returns the manager of the app's database, or `undefined` while the database is not available. */
export function engine(): Manager | undefined {
  return prepareEngineWithMigrations(migrations);
}

export function prepareEngineWithMigrations(list: Migrations): Manager | undefined {
  sharedManager ??= Manager.create(SystemDB, list);
  return sharedManager;
}

/** Throws if the database is not available. */
export function storage(): Manager {
  const manager = engine();
  if (!manager) throw new Error('local storage is not available');
  return manager;
}
