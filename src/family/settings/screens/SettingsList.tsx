import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Icon, KavuniText, Navigation, Row, useTheme } from '#packages/kavuni-ui/index.ts';
import { isAnonymous } from '#sdk/accounts/index.ts';

export function SettingsList({ navigation }: ScreenProps) {
  const { primary, secondary, disabledContrast, divider } = useTheme();
  const profile = useAppSelector(({ common }) => common.profile);
  const email = profile?.email ?? '';
  return (
    <Navigation.Page title={t('kavuni.family.routes_tsx.settings')} hideLeftIcon>
      <Row
        testID="account"
        accessibilityRole="button"
        style={[styles.card, { borderColor: divider }]}
        title={
          <View style={styles.texts}>
            <KavuniText variant="headline">
              {t('kavuni.shared.settings.account.signedInAccount_tsx.account')}
            </KavuniText>
            <KavuniText variant="caption" color="textSecondary" numberOfLines={1}>
              {isAnonymous(email)
                ? t('kavuni.shared.settings.account.shadow_tsx.donTLoseProgress')
                : `${profile?.firstName ?? ''} ${profile?.lastName ?? ''}`.trim() || email}
            </KavuniText>
          </View>
        }
        LeftElement={
          <View style={[styles.circle, { backgroundColor: secondary }]}>
            <Icon name="person" size={26} color={primary} />
          </View>
        }
        RightElement={<Icon name="chevron-right" size={21} color={disabledContrast} />}
        onPress={() => navigation.navigate('Account')}
      />
    </Navigation.Page>
  );
}

const styles = StyleSheet.create({
  card: { margin: 16, borderWidth: 1, borderRadius: 16 },
  circle: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1, marginHorizontal: 16 },
});
