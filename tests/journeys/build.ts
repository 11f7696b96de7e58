import { upToDate } from '../../shell/server/pages.ts';

/** Once, before the journeys start side by side. */
export default upToDate;
