import { type ComponentType, lazy } from 'react';
import { Edition } from '#app/constants/identity.ts';
import { upcomingPage } from '#shared/upcoming.tsx';

const child = { en: 'Child', tr: 'Çocuk', fr: 'Enfant', de: 'Kind', es: 'Niño/a' };
const article = { en: 'Article', tr: 'Yazı', fr: 'Article', de: 'Artikel', es: 'Artículo' };
const developmentalTest = {
  en: 'Developmental test',
  tr: 'Gelişim testi',
  fr: 'Test de développement',
  de: 'Entwicklungstest',
  es: 'Test de desarrollo',
};

/** The choice of the mode sends the partner's parents back to a consent that is missing. */
const behindChild = Edition.select({ corvanta: 'family', default: 'appselect' });

/**
 * The root pages, by a piece of the path that may stand anywhere in it: the first that is found
 * shows its page.
 */
const pages: readonly (readonly [fragment: string, page: ComponentType])[] = [
  ['/family', lazy(() => import('#family/FamilyRoot.tsx'))],
  ['/school', upcomingPage('School', 'education')],
  ['/mlConsent', upcomingPage('Kamera izni', 'shield', 'child')],
  ['/aydinlatma', upcomingPage('Verilerin Saklanması İzni', 'shield', 'child')],
  ['/child', upcomingPage(child, 'child', behindChild)],
  ['/appselect', lazy(() => import('#family/modes/index.tsx'))],
  ['/wiki', upcomingPage(article, 'book')],
  ['/boarding', lazy(() => import('#family/boarding/index.tsx'))],
  ['/preflight', lazy(() => import('#family/preflight/PreflightPage.tsx'))],
  ['/lp_prepare', lazy(() => import('#family/preflight/LPPreparePage.tsx'))],
  ['/developmentalTest', upcomingPage(developmentalTest, 'check')],
  ['/aac', lazy(() => import('#aac/BoardRoot.tsx'))],
];

export const pageOf = (path: string): ComponentType | undefined =>
  pages.find(([fragment]) => path.includes(fragment))?.[1];
