import { resolve } from 'node:path';
import { startBackend } from '../backend/index.ts';
import { shortRevision } from '../scripts/revision.cjs';
import { lockFolder } from './folderLock.ts';
import { startServer } from './server/index.ts';
import { updatePages } from './server/pages.ts';

/**
 * Starts the backend and the pretend phone's server. Builds the app's pages if their sources have changed.
 */
export async function startShell({ port, dataDir }: { port: number; dataDir: string }) {
  const dataFolder = resolve(dataDir);
  const cleanUps: (() => unknown)[] = [lockFolder(dataFolder)];
  async function stop() {
    for (const cleanUp of cleanUps.splice(0).reverse()) await cleanUp();
  }
  try {
    const backend = await startBackend({ dataDir: `${dataFolder}/backend` });
    cleanUps.push(() => backend.stop());
    const backendUrl = `http://${backend.httpAddress}`;
    const server = await startServer({
      port,
      dataDir: dataFolder,
      mails: backend.mails,
      tickets: backend.tickets,
      settings: {
        discovery: backend.rpcAddress,
        issuer: backendUrl,
        accounts: `${backendUrl}/accounts`,
        gameContent: backendUrl,
        website: backendUrl,
        revision: shortRevision(),
        cloud: '',
      },
    });
    cleanUps.push(() => server.stop());
    await updatePages();
    return { ...server, backend, stop };
  } catch (error) {
    await stop();
    throw error;
  }
}
