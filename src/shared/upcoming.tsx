import { StyleSheet, View } from 'react-native';
import { FAMILY_MARGIN } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { t } from '#i18n/lookup.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Button, Icon, KavuniText, Navigation, useTheme } from '#packages/kavuni-ui/index.ts';

interface UpcomingProps {
  title: string;
  icon: IconName;
  /** Given to pages that lie over the tabs. */
  onClose?: () => void;
  /** Given to pages that stand alone and would otherwise hold the user. */
  onContinue?: () => void;
}

export function Upcoming({ title, icon, onClose, onContinue }: UpcomingProps) {
  const { primary, secondary } = useTheme();
  return (
    <View style={styles.page}>
      {onClose && (
        <Navigation.Bar
          left={
            <Navigation.BackItem
              Icon={<Icon name="xmark" />}
              apperance="subtle"
              onPress={onClose}
            />
          }
        />
      )}
      <View style={styles.middle}>
        <View style={[styles.circle, { backgroundColor: secondary }]}>
          <Icon name={icon} size={56} color={primary} />
        </View>
        <KavuniText variant="title3" accessibilityRole="header" style={styles.title}>
          {title}
        </KavuniText>
        {onContinue && (
          <Button
            title={t('kavuni.shared.developmentalTest.disorders_tsx.continue')}
            style={styles.button}
            onPress={onContinue}
          />
        )}
      </View>
    </View>
  );
}

/** Stands where a screen is still to come. */
export const upcoming =
  (title: () => string, icon: IconName, isModal = false) =>
  ({ navigation }: Partial<ScreenProps>) => (
    <Upcoming title={title()} icon={icon} onClose={isModal ? navigation?.goBack : undefined} />
  );

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: FAMILY_MARGIN },
  circle: {
    width: 128,
    height: 128,
    borderRadius: 64,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginTop: 24, textAlign: 'center' },
  button: { marginTop: 32, minWidth: 200 },
});
