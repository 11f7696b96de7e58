import { t } from '#i18n/lookup.ts';
import { KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';

/** Shown when a link leads to a game that doesn't exist. */
export const NoGame = () => (
  <Navigation.Page title="" hideBigTitle>
    <KavuniText variant="title3" style={{ margin: 24, textAlign: 'center' }}>
      {t('kavuni.family.mychild.gameReport.index_tsx.gameNotFound')}
    </KavuniText>
  </Navigation.Page>
);
