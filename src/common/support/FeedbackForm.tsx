import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, TextInput, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { TicketType } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Button, Pressable } from '#packages/kavuni-ui/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { ANONYMOUS_DOMAIN } from '#sdk/accounts/domains.ts';
import { logError } from '#sdk/analytics/index.ts';
import { useEmailInput } from '../validation/useEmailInput.ts';
import { validateEmail } from '../validation/validators.ts';
import { sendFeedback, sendRelvaFeedback } from './sendFeedback.ts';
import { ticketKinds } from './ticketKinds.ts';

const FOCUS_DELAY_MS = 500;

interface FeedbackFormProps {
  /** Set this on pages that have their own send button. */
  hideSendButton?: boolean;
  /** Set it to true to send the message. */
  submit?: boolean;
  /** Line added before the message. */
  prefix?: string;
  onMessageSent?: (isSent: boolean, error?: unknown) => void;
  onDataChanged?: (isReady: boolean) => void;
}

export function FeedbackForm({
  hideSendButton,
  submit = false,
  prefix,
  onMessageSent,
  onDataChanged,
}: FeedbackFormProps) {
  const profile = useAppSelector(({ common }) => common.profile);
  const accountEmail = profile?.email ?? '';
  // The boards can be used without an account
  const isAnonymous = !profile || accountEmail.endsWith(`@${ANONYMOUS_DOMAIN}`);
  const [message, setMessage] = useState('');
  const [email, typedEmail] = useEmailInput(isAnonymous ? '' : accountEmail);
  const [type, setType] = useState<TicketType>(TicketType.GENERAL);
  const emailInput = useRef<TextInput>(null);
  const messageInput = useRef<TextInput>(null);

  useEffect(() => {
    const firstInput = isAnonymous ? emailInput : messageInput;
    const timer = setTimeout(() => firstInput.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isAnonymous]);

  const isReady = (!isAnonymous || validateEmail(email)) && message !== '';
  const reportReady = useLatest(onDataChanged);
  useEffect(() => reportReady.current?.(isReady), [isReady]);

  async function send(): Promise<void> {
    if (!validateEmail(email)) {
      if (isAnonymous) emailInput.current?.focus();
      // The account's invalid address can't be corrected here: report it to the parent component.
      else onMessageSent?.(false, t('kavuni.shared.settings.support_tsx.typeYourEMailAddress'));
      return;
    }
    if (!message) {
      messageInput.current?.focus();
      return;
    }
    Keyboard.dismiss();
    try {
      const sendTicket = profile ? sendFeedback : sendRelvaFeedback;
      await sendTicket(type, prefix ? `${prefix}\n${message}` : message, email);
    } catch (error) {
      logError('feedback', error);
      onMessageSent?.(false, error);
      return;
    }
    onMessageSent?.(true);
  }
  const latestSend = useLatest(send);
  useEffect(() => {
    if (submit) latestSend.current();
  }, [submit]);

  return (
    <View style={styles.form}>
      <AppText variant="button1" style={styles.title}>
        {t('feedback.title')}
      </AppText>
      <View accessibilityRole="radiogroup" style={styles.band}>
        {ticketKinds.map(({ key, type: optionType }) => (
          <Pressable
            key={key}
            accessibilityRole="radio"
            aria-checked={optionType === type}
            onPress={() => setType(optionType)}
            style={[styles.pill, optionType === type && styles.activePill]}
          >
            <AppText style={{ color: optionType === type ? 'white' : colors.azure }}>
              {t(`feedback.${key}`)}
            </AppText>
          </Pressable>
        ))}
      </View>
      {isAnonymous && (
        <TextInput
          ref={emailInput}
          testID="feedbackEmail"
          keyboardType="email-address"
          autoCapitalize="none"
          placeholder={t('feedback.emailPlaceholder')}
          placeholderTextColor={colors.warmGreyTwo}
          {...typedEmail}
          style={styles.input}
        />
      )}
      <TextInput
        ref={messageInput}
        testID="feedbackMessage"
        multiline
        scrollEnabled={false}
        placeholder={t('feedback.placeholder')}
        placeholderTextColor={colors.warmGreyTwo}
        value={message}
        onChangeText={setMessage}
        style={[styles.input, styles.message]}
      />
      {!hideSendButton && (
        <View style={styles.buttons}>
          <Button
            size="small"
            apperance="subtle"
            title={t('cancel')}
            onPress={() => onMessageSent?.(false)}
          />
          <Button size="small" title={t('send')} onPress={send} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { padding: 24, gap: 16 },
  title: { textAlign: 'center' },
  band: { flexDirection: 'row', borderRadius: 24, backgroundColor: colors.paleGrey },
  pill: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 12, borderRadius: 24 },
  activePill: { backgroundColor: colors.azure },
  input: {
    padding: 12,
    borderWidth: 1,
    borderColor: colors.whiteThree,
    borderRadius: 8,
    fontFamily: 'Nunito-Regular',
    fontSize: 18,
    // Otherwise the text is white on white in dark mode
    color: colors.black,
  },
  message: { minHeight: 170, textAlignVertical: 'top' },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
