import { openChild } from '#app/navigation/appSwitch.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Icon, KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';

export const CatalogBar = () => (
  <Navigation.Bar
    left={
      <KavuniText variant="title3" accessibilityRole="header">
        {t('tabBar.games')}
      </KavuniText>
    }
    right={
      <Button
        title={t('AppSelect.titleChild')}
        LeftIcon={<Icon name="child" />}
        onPress={() => openChild('header')}
      />
    }
  />
);
