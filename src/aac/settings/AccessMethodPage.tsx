import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Icon, IconButton, KavuniText, Row, ToggleSwitch } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { changeHoldDuration, changePopupsDisabled } from '../user/changes.ts';
import { OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';
import { useSavedLater } from './useSavedLater.ts';

const TEXT_PREFIX = 'kavuni.aac.pages.settings.accessMethod_tsx';

const STEP_MS = 100;
const MIN_HOLD_MS = 200;
const MAX_HOLD_MS = 2000;

function saveDuration(duration: number): void {
  logEvent('aac:holdduration', { duration });
  changeHoldDuration(duration);
}

function setPopupsEnabled(isEnabled: boolean): void {
  logEvent(isEnabled ? 'aac:enablepopup' : 'aac:disablepopup');
  changePopupsDisabled(!isEnabled);
}

function HoldDuration() {
  const savedDuration = useAppSelector(({ aac }) => aac.options.holdDuration);
  const [duration, setDuration] = useSavedLater(savedDuration, saveDuration);
  const title = t(`${TEXT_PREFIX}.holdDuration`);
  const changeBy = (stepMs: number) => {
    const next = duration + stepMs;
    if (next > MIN_HOLD_MS - STEP_MS && next < MAX_HOLD_MS + STEP_MS) setDuration(next);
  };
  return (
    <Row
      title={title}
      divider="bottom"
      RightElement={
        <View style={styles.stepper}>
          <IconButton
            Icon={<Icon name="minus" />}
            apperance="subtle"
            accessibilityLabel={`${title} −`}
            disabled={duration <= MIN_HOLD_MS}
            onPress={() => changeBy(-STEP_MS)}
          />
          <KavuniText variant="body" testID="holdDuration" style={styles.seconds}>
            {(duration / 1000).toFixed(1)}
          </KavuniText>
          <IconButton
            Icon={<Icon name="plus" />}
            apperance="subtle"
            accessibilityLabel={`${title} +`}
            disabled={duration >= MAX_HOLD_MS}
            onPress={() => changeBy(STEP_MS)}
          />
        </View>
      }
    />
  );
}

/** Settings for long presses and the popups that they open. */
export function AccessMethodPage() {
  const isDisabled = useAppSelector(({ aac }) => aac.options.popupsDisabled);
  return (
    <SettingsPage title={t('kavuni.aac.pages.settings.settings_tsx.accessMethod')}>
      <OptionTitle title={t(`${TEXT_PREFIX}.dIRECTACCESS`)} />
      <Card>
        <HoldDuration />
        <ToggleSwitch
          items={[{ title: t(`${TEXT_PREFIX}.popUps`), value: 'popups' }]}
          values={isDisabled ? [] : ['popups']}
          onChange={(values) => setPopupsEnabled(values.length > 0)}
          divider="none"
        />
      </Card>
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center' },
  seconds: { width: 48, textAlign: 'center' },
});
