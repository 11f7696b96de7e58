import { config, gameProxy } from '#sdk/config.ts';
import { host } from '#sdk/native/host.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { gamesDir, isTrusted } from './packages.ts';

/** Port of the local server for the games' files. The server keeps running when child mode closes. */
const PORT = 13470;

function startOnPort(port = PORT): void {
  const { gameProxy: proxyUrls = gameProxy, environment } = config();
  const proxyUrl = proxyUrls[OPERATING_SYSTEM]?.[environment];
  host().server_start(
    `127.0.0.1:${port}`,
    gamesDir,
    proxyUrl && isTrusted(proxyUrl) ? proxyUrl : undefined,
  );
}

export const isRunning = (): boolean => host().server_status();

export function startServer(): void {
  if (!isRunning()) startOnPort();
}

export const stopServer = (): void => host().server_stop();

export const hostUrl = (): string => `http://localhost:${PORT}`;
