import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Icon, IconButton, KavuniText, Row, ToggleSwitch } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { changeHoldDuration, changePopupsDisabled } from '../user/changes.ts';
import { OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';
import { useSavedLater } from './useSavedLater.ts';

const TEXTS = 'kavuni.aac.pages.settings.accessMethod_tsx';

/** In milliseconds. */
const STEP = 100;
const SHORTEST = 200;
const LONGEST = 2000;

function saveDuration(duration: number): void {
  logEvent('aac:holdduration', { duration });
  changeHoldDuration(duration);
}

function setPopups(isOn: boolean): void {
  logEvent(isOn ? 'aac:enablepopup' : 'aac:disablepopup');
  changePopupsDisabled(!isOn);
}

function HoldDuration() {
  const stored = useAppSelector(({ aac }) => aac.options.holdDuration);
  const [duration, change] = useSavedLater(stored, saveDuration);
  const title = t(`${TEXTS}.holdDuration`);
  const step = (by: number) => {
    const next = duration + by;
    if (next > SHORTEST - STEP && next < LONGEST + STEP) change(next);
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
            disabled={duration <= SHORTEST}
            onPress={() => step(-STEP)}
          />
          <KavuniText variant="body" testID="holdDuration" style={styles.seconds}>
            {(duration / 1000).toFixed(1)}
          </KavuniText>
          <IconButton
            Icon={<Icon name="plus" />}
            apperance="subtle"
            accessibilityLabel={`${title} +`}
            disabled={duration >= LONGEST}
            onPress={() => step(STEP)}
          />
        </View>
      }
    />
  );
}

/** How a child touches the board. */
export function AccessMethodPage() {
  const isDisabled = useAppSelector(({ aac }) => aac.options.popupsDisabled);
  return (
    <SettingsPage title={t('kavuni.aac.pages.settings.settings_tsx.accessMethod')}>
      <OptionTitle title={t(`${TEXTS}.dIRECTACCESS`)} />
      <Card>
        <HoldDuration />
        <ToggleSwitch
          items={[{ title: t(`${TEXTS}.popUps`), value: 'popups' }]}
          values={isDisabled ? [] : ['popups']}
          onChange={(values) => setPopups(values.length > 0)}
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
