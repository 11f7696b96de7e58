import type { AppStore } from '#app/store/index.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';

/** Keeps the packages of the child's games on the device. Build one for every use. */
export class Manager {
  constructor(
    readonly cloud: KavuniServices,
    readonly store?: AppStore,
  ) {}

  /** Fetches what the selected child's active games lack. */
  async run(): Promise<void> {}

  /** Fetches the games that a new family starts with. */
  async prefetchGames(): Promise<void> {}
}
