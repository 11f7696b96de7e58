import { resolve } from 'node:path';
import { startBackend } from '../backend/index.ts';
import { lockFolder } from './folderLock.ts';
import { startServer } from './server/index.ts';
import { upToDate } from './server/pages.ts';

/** The whole development system: services, pretend device and the app's pages. */
export async function startShell({ port, dataDir }: { port: number; dataDir: string }) {
  const folder = resolve(dataDir);
  const unlock = lockFolder(folder);
  const backend = await startBackend({ dataDir: `${folder}/backend` }).catch((error) => {
    unlock();
    throw error;
  });
  const services = `http://${backend.httpAddress}`;
  try {
    const server = await startServer({
      port,
      dataDir: folder,
      mails: backend.mails,
      settings: {
        discovery: backend.rpcAddress,
        issuer: services,
        accounts: `${services}/accounts`,
        gameContent: services,
        website: services,
        cloud: '',
      },
    });
    await upToDate();
    return {
      ...server,
      backend,
      async stop() {
        await server.stop();
        await backend.stop();
        unlock();
      },
    };
  } catch (error) {
    await backend.stop();
    unlock();
    throw error;
  }
}
