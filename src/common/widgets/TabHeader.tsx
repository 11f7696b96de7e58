import { IS_SMALL } from '#app/constants/layout.ts';
import { openChild } from '#app/navigation/appSwitch.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Icon, KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';

interface TabHeaderProps {
  title: string;
  titleTestID?: string;
  buttonTestID?: string;
  bottomDivider?: boolean;
}

/** Header of a tab's first page, with a button that opens child mode. */
export const TabHeader = ({ title, titleTestID, buttonTestID, bottomDivider }: TabHeaderProps) => (
  <Navigation.Bar
    bottomDivider={bottomDivider}
    left={
      <KavuniText variant="title3" accessibilityRole="header" testID={titleTestID}>
        {title}
      </KavuniText>
    }
    right={
      <Button
        size={IS_SMALL ? 'small' : undefined}
        title={t('AppSelect.titleChild')}
        LeftIcon={<Icon name="child" />}
        testID={buttonTestID}
        onPress={() => openChild('header')}
      />
    }
  />
);
