import { openChild } from '#app/navigation/appSwitch.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Icon, KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';

/** Heads the first page of a tab, and leads on to the child. */
export const TabHeader = ({ title, testID }: { title: string; testID?: string }) => (
  <Navigation.Bar
    left={
      <KavuniText variant="title3" accessibilityRole="header">
        {title}
      </KavuniText>
    }
    right={
      <Button
        title={t('AppSelect.titleChild')}
        LeftIcon={<Icon name="child" />}
        testID={testID}
        onPress={() => openChild('header')}
      />
    }
  />
);
