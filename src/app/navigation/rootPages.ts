import { Edition } from '#app/constants/identity.ts';
import { createUrl } from './appUrl.ts';

/**
 * Whose a page is. Parents' pages wait behind the gate, those of the set-up only where they would come
 * over a child's play.
 */
type Owner = 'parents' | 'setUp' | 'child' | 'anybody';

/** Pieces of a path that may stand anywhere in it: the first that is found names the root page. */
const OWNERS = {
  '/family': 'parents',
  '/school': 'parents',
  '/mlConsent': 'setUp',
  '/aydinlatma': 'setUp',
  '/child': 'child',
  '/appselect': 'anybody',
  '/wiki': 'anybody',
  '/boarding': 'anybody',
  '/preflight': 'anybody',
  '/lp_prepare': 'anybody',
  '/developmentalTest': 'setUp',
  '/aac': 'child',
} satisfies Record<string, Owner>;

export type RootPage = keyof typeof OWNERS;
export const ROOT_PAGES = Object.keys(OWNERS) as RootPage[];

export const rootPageOf = (path: string): RootPage | undefined =>
  ROOT_PAGES.find((piece) => path.includes(piece));

export function ownerOf(path: string): Owner | undefined {
  const page = rootPageOf(path);
  return page && OWNERS[page];
}

/** Where the child has the device, unless a grown-up has passed the gate. */
export const isChildsPage = ({ path }: { path: string }): boolean => ownerOf(path) === 'child';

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

const GATED: (Owner | undefined)[] = ['parents', 'setUp'];

/** Whether it may wait behind the gate; of the child's own pages, the settings of a game do. */
export function isForGrownUps(link: string): boolean {
  const { path } = createUrl(link);
  return GATED.includes(ownerOf(path)) || rootPageOf(path) === '/child';
}
