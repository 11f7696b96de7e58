import { type ComponentType, lazy } from 'react';
import { changePage } from '#app/actions.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Upcoming } from '#shared/upcoming.tsx';

/** A page still to come leads on to the choice of the mode, so that nobody is held there. */
const upcoming = (title: string, icon: IconName) => () => {
  const dispatch = useAppDispatch();
  const onContinue = () => dispatch(changePage('appselect', 'upcoming'));
  return <Upcoming title={title} icon={icon} onContinue={onContinue} />;
};

/**
 * The root pages, by a piece of the path that may stand anywhere in it: the first that is found
 * shows its page.
 */
const pages: readonly (readonly [fragment: string, page: ComponentType])[] = [
  ['/family', lazy(() => import('#family/FamilyRoot.tsx'))],
  ['/school', upcoming('School', 'education')],
  ['/mlConsent', upcoming('Research consent', 'shield')],
  ['/aydinlatma', upcoming('Privacy disclosure', 'shield')],
  ['/child', upcoming('Child', 'child')],
  ['/appselect', lazy(() => import('#family/modes/index.tsx'))],
  ['/wiki', upcoming('Article', 'book')],
  ['/boarding', lazy(() => import('#family/boarding/index.tsx'))],
  ['/preflight', lazy(() => import('#family/preflight/PreflightPage.tsx'))],
  ['/lp_prepare', lazy(() => import('#family/preflight/LPPreparePage.tsx'))],
  ['/developmentalTest', upcoming('Developmental test', 'check')],
  ['/aac', lazy(() => import('#aac/BoardRoot.tsx'))],
];

export const pageOf = (path: string): ComponentType | undefined =>
  pages.find(([fragment]) => path.includes(fragment))?.[1];
