import { type ComponentType, lazy } from 'react';
import { changePage } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import type { Language } from '#i18n/languages.ts';
import { Translator } from '#i18n/lookup.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Upcoming } from '#shared/upcoming.tsx';

type Title = string | Readonly<Record<Language, string>>;

/** A page still to come leads on, so that nobody is held there. */
const upcoming =
  (title: Title, icon: IconName, next = 'appselect') =>
  () => {
    const dispatch = useAppDispatch();
    return (
      <Upcoming
        title={typeof title === 'string' ? title : title[Translator.locale]}
        icon={icon}
        onContinue={() => dispatch(changePage(next, 'upcoming'))}
      />
    );
  };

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
  ['/school', upcoming('School', 'education')],
  ['/mlConsent', upcoming('Kamera izni', 'shield', 'child')],
  ['/aydinlatma', upcoming('Verilerin Saklanması İzni', 'shield', 'child')],
  ['/child', upcoming(child, 'child', behindChild)],
  ['/appselect', lazy(() => import('#family/modes/index.tsx'))],
  ['/wiki', upcoming(article, 'book')],
  ['/boarding', lazy(() => import('#family/boarding/index.tsx'))],
  ['/preflight', lazy(() => import('#family/preflight/PreflightPage.tsx'))],
  ['/lp_prepare', lazy(() => import('#family/preflight/LPPreparePage.tsx'))],
  ['/developmentalTest', upcoming(developmentalTest, 'check')],
  ['/aac', lazy(() => import('#aac/BoardRoot.tsx'))],
];

export const pageOf = (path: string): ComponentType | undefined =>
  pages.find(([fragment]) => path.includes(fragment))?.[1];
