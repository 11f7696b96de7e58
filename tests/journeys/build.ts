import { upToDate } from '../../shell/server/pages.ts';

/** Once, before the journeys start side by side. */
export default async function buildPages() {
  // Under the name "test" packages leave out their animations, which a person would see.
  const { NODE_ENV } = process.env;
  process.env.NODE_ENV = 'production';
  await upToDate().finally(() => {
    process.env.NODE_ENV = NODE_ENV;
  });
}
