import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { t } from '#i18n/lookup.ts';
import { colors, Dialog, TextButton } from '#packages/kavuni-ui/index.ts';
import { WebPage } from '#packages/kavuni-ui/WebPage/index.ts';

interface WebSheetProps {
  url: string;
  visible: boolean;
  /** Colour of the close button. */
  color?: string;
  onClose: (via: 'button' | 'back') => void;
}

/** Shows a web page over the screen. */
export const WebSheet = ({
  url,
  visible,
  color = colors.blue.primary1,
  onClose,
}: WebSheetProps) => (
  <Dialog visible={visible} animationType="slide" onRequestClose={() => onClose('back')}>
    <SafeAreaView style={styles.page}>
      <View style={styles.bar}>
        <TextButton
          title={t('done')}
          size="small"
          textColor={color}
          testID="closePrivacy"
          onPress={() => onClose('button')}
        />
      </View>
      <WebPage url={url} />
    </SafeAreaView>
  </Dialog>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    height: 64,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: '#00000040',
  },
});
