import { t } from '#i18n/lookup.ts';
import { Icon, IconButton } from '#packages/kavuni-ui/index.ts';

interface LeaveButtonProps {
  icon?: 'xmark' | 'chevron-left';
  testID?: string;
  onPress: () => void;
}

/** Back or close button in a form's navigation bar. */
export const LeaveButton = ({
  icon = 'chevron-left',
  testID = 'backButton',
  onPress,
}: LeaveButtonProps) => (
  <IconButton
    size="xsmall"
    apperance="subtle"
    hitSlop={16}
    testID={testID}
    accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
    Icon={<Icon name={icon} />}
    onPress={onPress}
  />
);
