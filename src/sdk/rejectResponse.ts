import { createLogger } from './logger.ts';

const logger = createLogger('sdk');

/**
 * Throws because of a response that the service can't have sent: some networks, such as a hotel's,
 * respond in its place. The status UNAVAILABLE makes the app show this as a missing connection.
 */
export function rejectResponse(reason: string): never {
  logger.warn(reason);
  throw new Error(`UNAVAILABLE: ${reason}`);
}
