import { StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { BoardingLoading } from '#common/BoardingLoading.tsx';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

/** Shown while an account is being created or opened. */
export const Preparing = ({ text = t('boarding.accountCreated') }) => (
  <View style={styles.page}>
    <View style={styles.loading}>
      <BoardingLoading />
    </View>
    <AppText variant="display1" style={styles.text}>
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.lighterPurple,
  },
  loading: { borderRadius: 72, backgroundColor: 'white' },
  text: { marginTop: 12, fontSize: 18, color: 'white', textAlign: 'center' },
});
