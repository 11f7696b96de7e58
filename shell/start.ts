import { resolve } from 'node:path';
import { startBackend } from '../backend/index.ts';
import { shortRevision } from '../scripts/revision.cjs';
import { lockFolder } from './folderLock.ts';
import { startServer } from './server/index.ts';
import { upToDate } from './server/pages.ts';

/** The whole development system: services, pretend device and the app's pages. */
export async function startShell({ port, dataDir }: { port: number; dataDir: string }) {
  const folder = resolve(dataDir);
  const endings: (() => unknown)[] = [lockFolder(folder)];
  async function stop() {
    for (const end of endings.splice(0).reverse()) await end();
  }
  try {
    const backend = await startBackend({ dataDir: `${folder}/backend` });
    endings.push(() => backend.stop());
    const services = `http://${backend.httpAddress}`;
    const server = await startServer({
      port,
      dataDir: folder,
      mails: backend.mails,
      tickets: backend.tickets,
      settings: {
        discovery: backend.rpcAddress,
        issuer: services,
        accounts: `${services}/accounts`,
        gameContent: services,
        website: services,
        revision: shortRevision(),
        cloud: '',
      },
    });
    endings.push(() => server.stop());
    await upToDate();
    return { ...server, backend, stop };
  } catch (error) {
    await stop();
    throw error;
  }
}
