import { Edition } from '#app/constants/identity.ts';
import { createUrl } from './appUrl.ts';

/**
 * Who uses a page. Parents' pages are behind the parental gate. Pages of the account's set-up are
 * behind it only when they could interrupt a child.
 */
type Owner = 'parents' | 'setUp' | 'child' | 'anybody';

/** A path belongs to the first of these root pages that it contains, at any position. */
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
  ROOT_PAGES.find((fragment) => path.includes(fragment));

export function ownerOf(path: string): Owner | undefined {
  const page = rootPageOf(path);
  return page && OWNERS[page];
}

/** A parent who has passed the gate may be on a child's page too. */
export const isChildsPage = ({ path }: { path: string }): boolean => ownerOf(path) === 'child';

const MISSING_PAGES = Edition.select<readonly RootPage[]>({
  corvanta: [],
  school: ['/family', '/appselect', '/wiki', '/developmentalTest', '/mlConsent', '/aydinlatma'],
  default: ['/mlConsent', '/aydinlatma'],
});

/** Whether the link leads to a page of this edition. */
export function leadsToPage(link: string): boolean {
  const page = rootPageOf(createUrl(link).path);
  return page !== undefined && !MISSING_PAGES.includes(page);
}

const GATED_OWNERS: (Owner | undefined)[] = ['parents', 'setUp'];

/** `/child` needs parent permission if it shows the settings of a game. */
export function mayNeedParentPermission(link: string): boolean {
  const { path } = createUrl(link);
  return GATED_OWNERS.includes(ownerOf(path)) || rootPageOf(path) === '/child';
}
