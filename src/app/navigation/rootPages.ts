import { Edition } from '#app/constants/identity.ts';
import { createUrl } from './appUrl.ts';

/** Pieces of a path that may stand anywhere in it: the first that is found names the root page. */
export const ROOT_PAGES = [
  '/family',
  '/school',
  '/mlConsent',
  '/aydinlatma',
  '/child',
  '/appselect',
  '/wiki',
  '/boarding',
  '/preflight',
  '/lp_prepare',
  '/developmentalTest',
  '/aac',
] as const;

export type RootPage = (typeof ROOT_PAGES)[number];

export const rootPageOf = (path: string): RootPage | undefined =>
  ROOT_PAGES.find((piece) => path.includes(piece));

const CHILDS: (RootPage | undefined)[] = ['/child', '/aac'];

/** Where the child has the device, unless a grown-up has passed the gate. */
export const isChildsPage = ({ path }: { path: string }): boolean =>
  CHILDS.includes(rootPageOf(path));

/** Pages that belong to other editions. */
const FOREIGN = Edition.select<readonly RootPage[]>({
  corvanta: [],
  school: ['/family', '/appselect', '/wiki', '/developmentalTest', '/mlConsent', '/aydinlatma'],
  default: ['/mlConsent', '/aydinlatma'],
});

/** Whether this edition has the page that a link names. */
export function leadsToPage(link: string): boolean {
  const page = rootPageOf(createUrl(link).path);
  return page !== undefined && !FOREIGN.includes(page);
}

/** Pages that wait behind the parental gate; of the child's own, the settings of a game. */
const GATED: (RootPage | undefined)[] = [
  '/family',
  '/school',
  '/child',
  '/developmentalTest',
  '/mlConsent',
  '/aydinlatma',
];

export const isForGrownUps = (link: string): boolean =>
  GATED.includes(rootPageOf(createUrl(link).path));
