import { createUrl } from './appUrl.ts';

/** Pieces of a path that may stand anywhere in it: the first that is found names the root page. */
const ROOT_PAGES = [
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

/** Anybody can write a link. One without a page would leave the app loading for ever. */
export const leadsToPage = (link: string): boolean =>
  rootPageOf(createUrl(link).path) !== undefined;

/** Pages that wait behind the parental gate; of the child's own, the settings of a game. */
const GATED: (RootPage | undefined)[] = [
  '/family',
  '/school',
  '/child',
  '/developmentalTest',
  '/mlConsent',
];

export const isForGrownUps = (link: string): boolean =>
  GATED.includes(rootPageOf(createUrl(link).path));
