import { Manager, type Migrations } from './manager.ts';
import { SystemDB } from './sqlite.ts';
import { migrations } from './tables.ts';

let shared: Manager | undefined;

/** The manager of the system database, which every store of the app uses. */
export function engine(): Manager | undefined {
  return prepareEngineWithMigrations(migrations);
}

export function prepareEngineWithMigrations(list: Migrations): Manager | undefined {
  shared ??= Manager.create(SystemDB, list);
  return shared;
}

/** The engine for stores, which cannot go on without it. */
export function storage(): Manager {
  const manager = engine();
  if (!manager) throw new Error('local storage is not available');
  return manager;
}
