import { type ComponentType, lazy } from 'react';
import { Text, View } from 'react-native';

/** Stands where a page is still to come. */
const later =
  (title: string): ComponentType =>
  () => (
    <View>
      <Text>{title}</Text>
    </View>
  );

/**
 * The root pages, by a piece of the path that may stand anywhere in it: the first that is found
 * shows its page.
 */
const pages: readonly (readonly [fragment: string, page: ComponentType])[] = [
  ['/family', lazy(() => import('#family/FamilyRoot.tsx'))],
  ['/school', later('School')],
  ['/mlConsent', later('Research consent')],
  ['/aydinlatma', later('Privacy disclosure')],
  ['/child', later('Child')],
  ['/appselect', later('Modes')],
  ['/wiki', later('Article')],
  ['/boarding', later('Boarding')],
  ['/preflight', lazy(() => import('#family/preflight/PreflightPage.tsx'))],
  ['/lp_prepare', lazy(() => import('#family/preflight/LPPreparePage.tsx'))],
  ['/developmentalTest', later('Developmental test')],
  ['/aac', later('Boards')],
];

export const pageOf = (path: string): ComponentType | undefined =>
  pages.find(([fragment]) => path.includes(fragment))?.[1];
