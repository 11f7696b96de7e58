import { config, gameProxy } from '#sdk/config.ts';
import { host } from '#sdk/native/host.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { gamesDir, isTrusted } from './packages.ts';

/** The games run from a small server on the device, which outlives the app's pages. */
const PORT = 13470;

function start(port = PORT): void {
  const { gameProxy: roots = gameProxy, environment } = config();
  const root = roots[OPERATING_SYSTEM]?.[environment];
  host().server_start(`127.0.0.1:${port}`, gamesDir, root && isTrusted(root) ? root : undefined);
}

export const isRunning = (): boolean => host().server_status();

export function startServer(): void {
  if (!isRunning()) start();
}

export const stopServer = (): void => host().server_stop();

export const hostUrl = (): string => `http://localhost:${PORT}`;
