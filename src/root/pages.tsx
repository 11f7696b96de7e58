import { type ComponentType, lazy } from 'react';
import { upcoming } from '#shared/upcoming.tsx';

/**
 * The root pages, by a piece of the path that may stand anywhere in it: the first that is found
 * shows its page.
 */
const pages: readonly (readonly [fragment: string, page: ComponentType])[] = [
  ['/family', lazy(() => import('#family/FamilyRoot.tsx'))],
  ['/school', upcoming(() => 'School', 'education')],
  ['/mlConsent', upcoming(() => 'Research consent', 'shield')],
  ['/aydinlatma', upcoming(() => 'Privacy disclosure', 'shield')],
  ['/child', upcoming(() => 'Child', 'child')],
  ['/appselect', lazy(() => import('#family/modes/index.tsx'))],
  ['/wiki', upcoming(() => 'Article', 'book')],
  ['/boarding', lazy(() => import('#family/boarding/index.tsx'))],
  ['/preflight', lazy(() => import('#family/preflight/PreflightPage.tsx'))],
  ['/lp_prepare', lazy(() => import('#family/preflight/LPPreparePage.tsx'))],
  ['/developmentalTest', upcoming(() => 'Developmental test', 'check')],
  ['/aac', lazy(() => import('#aac/BoardRoot.tsx'))],
];

export const pageOf = (path: string): ComponentType | undefined =>
  pages.find(([fragment]) => path.includes(fragment))?.[1];
