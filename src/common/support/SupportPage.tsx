import { useEffect, useRef, useState } from 'react';
import { Alert, Keyboard, StatusBar, StyleSheet, TextInput, View } from 'react-native';
import { IS_ANDROID, IS_IPAD_OS } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import {
  Divider,
  KavuniText,
  KeyboardAwareScrollView,
  SegmentedButton,
  TextButton,
  TextField,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { Toast } from '#packages/kavuni-ui/Toast.ts';
import { isAnonymous } from '#sdk/accounts/index.ts';
import { event, logError } from '#sdk/analytics/index.ts';
import { alertFailure } from '../alertFailure.ts';
import { PageFrame } from '../PageFrame.tsx';
import { useIsMounted } from '../useIsMounted.ts';
import { useIsWide } from '../useIsWide.ts';
import { useOneAtATime } from '../useOneAtATime.ts';
import { useEmailInput } from '../validation/useEmailInput.ts';
import { sendFeedback } from './sendFeedback.ts';
import { type TicketKind, ticketKinds } from './ticketKinds.ts';

const TEXT_PREFIX = 'kavuni.shared.settings.support_tsx';
/** Time for the form to close before the toast is shown. */
const TOAST_DELAY_MS = 1000;

/** A dialog passes `onClose`; a route closes itself. */
export function SupportPage(props: { onClose?: () => void }) {
  const leavePage = useLeavePage();
  const onClose = props.onClose ?? leavePage;
  const { textPrimary, textSecondary } = useTheme();
  const isAnonymousAccount = useAppSelector(({ config }) =>
    isAnonymous(config.session?.email ?? ''),
  );
  const [kind, setKind] = useState<TicketKind>('general');
  const [message, setMessage] = useState('');
  const [email, typedEmail] = useEmailInput();
  const [isSending, setSending] = useState(false);
  const messageInput = useRef<TextInput>(null);
  const isMounted = useIsMounted();
  const isWide = useIsWide();
  useEffect(() => event('app:settings:feedback'), []);

  const send = useOneAtATime(async () => {
    Keyboard.dismiss();
    setSending(true);
    try {
      const selectedKind = ticketKinds.find(({ key }) => key === kind) ?? ticketKinds[0];
      await sendFeedback(selectedKind.type, message, email);
    } catch (error) {
      logError('feedback', error);
      // If the form was closed meanwhile, hold the alert back: a child may have the device.
      alertFailure(error, isMounted.current ? Alert.alert : undefined);
      setSending(false);
      return;
    }
    // If the form was closed meanwhile, `onClose` might close a new one.
    if (isMounted.current) onClose();
    const position = IS_ANDROID ? 'bottom' : 'top';
    setTimeout(
      () => Toast.show(t(`${TEXT_PREFIX}.messageSentSuccessfully`), 'short', position),
      TOAST_DELAY_MS,
    );
  });

  return (
    <PageFrame
      title={t(`${TEXT_PREFIX}.support`)}
      icon="xmark"
      onBackPress={onClose}
      right={
        <TextButton
          testID="send"
          size="small"
          title={t('send')}
          disabled={isSending || !message || (isAnonymousAccount && !email)}
          onPress={send}
        />
      }
    >
      {!IS_IPAD_OS && <StatusBar barStyle="light-content" />}
      <KeyboardAwareScrollView>
        <View style={[styles.kinds, isWide && styles.kindsInRow]}>
          <KavuniText variant="caption" color="textSecondary" style={isWide && styles.besideKinds}>
            {t(`${TEXT_PREFIX}.chooseATypeForYourIssue`)}
          </KavuniText>
          <SegmentedButton
            values={ticketKinds.map(({ key }) => ({
              value: key,
              title: t(`feedback.${key}`),
              testID: key,
            }))}
            selectedValue={kind}
            onChange={setKind}
            style={styles.kind}
          />
        </View>
        <Divider size="thin" />
        {isAnonymousAccount && (
          <TextField
            testID="email"
            title={t(`${TEXT_PREFIX}.eMail`)}
            placeholder={t(`${TEXT_PREFIX}.typeYourEMailAddress`)}
            {...typedEmail}
            autoFocus
            keyboardType="email-address"
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => messageInput.current?.focus()}
          />
        )}
        <TextInput
          ref={messageInput}
          testID="message"
          multiline
          scrollEnabled={false}
          autoFocus={!isAnonymousAccount}
          placeholder={t('feedback.placeholder')}
          placeholderTextColor={textSecondary}
          value={message}
          onChangeText={setMessage}
          style={[styles.message, { color: textPrimary }]}
        />
      </KeyboardAwareScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  kinds: { alignItems: 'center', padding: 16, gap: 12 },
  kind: { alignSelf: 'center' },
  kindsInRow: { flexDirection: 'row' },
  besideKinds: { flex: 1 },
  message: {
    minHeight: 170,
    padding: 16,
    fontFamily: 'Nunito-Regular',
    fontSize: 18,
    textAlignVertical: 'top',
    outlineWidth: 0,
  },
});
