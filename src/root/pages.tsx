import { type ComponentType, lazy } from 'react';
import { SettingsStack } from '#aac/settings/index.tsx';
import { Edition } from '#app/constants/identity.ts';
import { type RootPage, rootPageOf } from '#app/navigation/rootPages.ts';

const FamilyRoot = lazy(() => import('#family/FamilyRoot.tsx'));
const SchoolApp = lazy(() => import('#school/index.tsx'));

const pages: Record<RootPage, ComponentType> = {
  '/family': () => <FamilyRoot boardSettings={SettingsStack} />,
  '/school': () => <SchoolApp boardSettings={SettingsStack} />,
  '/mlConsent': lazy(() => import('#child/consents/MLConsentScreen.tsx')),
  '/aydinlatma': lazy(() => import('#child/consents/AydinlatmaScreen.tsx')),
  '/child': lazy(() => import('#child/index.tsx')),
  '/appselect': lazy(() => import('#family/modes/index.tsx')),
  '/wiki': lazy(() => import('#blog/ArticlePage.tsx')),
  '/boarding': lazy(() => import('#family/boarding/index.tsx')),
  '/preflight': lazy(() => import('#family/preflight/PreflightPage.tsx')),
  '/lp_prepare': lazy(() => import('#family/preflight/LPPreparePage.tsx')),
  '/developmentalTest': Edition.select({
    kid: lazy(() => import('#developmentalTest/toddler/index.tsx')),
    default: lazy(() => import('#developmentalTest/index.tsx')),
  }),
  '/aac': lazy(() => import('#aac/BoardRoot.tsx')),
};

export function pageOf(path: string): ComponentType | undefined {
  const page = rootPageOf(path);
  return page && pages[page];
}
