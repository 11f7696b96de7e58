import { openChild } from '#app/navigation/appSwitch.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Icon, KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';

interface BlogBarProps {
  title?: string;
  titleTestID?: string;
  buttonTestID?: string;
  bottomDivider?: boolean;
}

/** Above a tab's first page: its name, and the way to the child. */
export const BlogBar = ({
  title = t('tabBar.blog'),
  titleTestID = 'tabBarBlogHeaderText',
  buttonTestID,
  bottomDivider,
}: BlogBarProps) => (
  <Navigation.Bar
    bottomDivider={bottomDivider}
    left={
      <KavuniText variant="title3" accessibilityRole="header" testID={titleTestID}>
        {title}
      </KavuniText>
    }
    right={
      <Button
        title={t('AppSelect.titleChild')}
        LeftIcon={<Icon name="child" />}
        testID={buttonTestID}
        onPress={() => openChild('header')}
      />
    }
  />
);
