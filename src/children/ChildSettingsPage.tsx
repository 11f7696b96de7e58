import { useEffect } from 'react';
import { Alert, StyleSheet } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import { LoadingCover } from '#common/BoardingLoading.tsx';
import { NameField } from '#common/NameField.tsx';
import { t } from '#i18n/lookup.ts';
import {
  Divider,
  KavuniText,
  Navigation,
  TextButton,
  ToggleSwitch,
} from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import { event } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { ChildTiles } from './ChildTiles.tsx';
import { childColors } from './childColors.ts';
import type { SetColorParams } from './SetColorPage.tsx';
import { useChildEdits } from './useChildEdits.ts';

const TEXT_PREFIX = 'kavuni.family.settings.child_tsx';
const FIELD_TEXT_PREFIX = 'options.accountScreen';
const isPartner = deviceinfo.edition === 'corvanta';

function colorText(color: string | undefined): string | undefined {
  const childColor = childColors.find(({ value }) => value === color);
  return childColor && t(childColor.name);
}

const confirmRemoval = (firstName: string, remove: () => void) =>
  Alert.alert(
    t(`${TEXT_PREFIX}.removeChild`),
    t(`${TEXT_PREFIX}.doYouWantToRemoveChildThisActionCannotBeUndone`, {
      name: firstName || t('kavuni.family.settings.addChild_tsx.myChild'),
    }),
    [
      { text: t('boarding.yes'), style: 'destructive', onPress: remove },
      { text: t('boarding.no'), style: 'cancel' },
    ],
  );

export function ChildSettingsPage() {
  const { children, shown, selectedId, show, change, save, isSaving, remove } = useChildEdits();
  useEffect(() => event('app:settings:child'), []);

  function openColorPage(): void {
    const params: SetColorParams = {
      currentColor: shown?.childInfo.color,
      // `undefined` if the child has no colour yet and the parent has chosen none.
      onPress: (color) => color && change({ color }),
    };
    navigate('SetColor', params);
  }

  return (
    <LoadingCover isLoading={isSaving}>
      <Navigation.Page
        title={t('options.child')}
        hideLeftIcon={IS_IPAD}
        right={<TextButton testID="save" size="small" title={t('save')} onPress={save} />}
      >
        <ChildTiles
          list={children}
          shownId={shown?.id}
          activeId={selectedId}
          onPress={show}
          onAdd={() => navigate('AddChild', { onAdded: show })}
        />
        <Divider size="thin" style={styles.divider} />
        {shown && (
          <>
            <NameField
              from="child"
              testID="firstName"
              title={t(
                isPartner ? `${FIELD_TEXT_PREFIX}.childNickname` : `${FIELD_TEXT_PREFIX}.firstName`,
              )}
              placeholder={t(`${FIELD_TEXT_PREFIX}.firstNamePlaceholder`)}
              value={shown.firstName}
              onChangeText={(firstName) => change({ firstName })}
            />
            {!isPartner && (
              <NameField
                from="parent"
                testID="lastName"
                title={t(`${FIELD_TEXT_PREFIX}.lastName`)}
                placeholder={t(`${FIELD_TEXT_PREFIX}.lastNamePlaceholder`)}
                value={shown.lastName}
                onChangeText={(lastName) => change({ lastName })}
              />
            )}
            <ToggleSwitch
              items={[{ value: 'enabled', title: t('options.childSet.soundsEnabled') }]}
              values={shown.soundsEnabled ? ['enabled'] : []}
              onChange={(values) => change({ soundsEnabled: values.includes('enabled') })}
              divider="none"
            />
            <KavuniText variant="caption" color="textSecondary" style={styles.caption}>
              {t(`${TEXT_PREFIX}.${shown.soundsEnabled ? 'enabled' : 'disabled'}`)}
            </KavuniText>
            <RowWithSubtitle
              testID="setColor"
              accessibilityRole="button"
              title={t(`${TEXT_PREFIX}.setColor`)}
              titleVariant="body"
              titleStyle={styles.rowTitle}
              subtitle={colorText(shown.childInfo.color)}
              divider="bottom"
              onPress={openColorPage}
            />
          </>
        )}
        {shown && children.length > 1 && (
          <TextButton
            testID="removeChild"
            title={t(`${TEXT_PREFIX}.removeChild`)}
            color="danger"
            style={styles.remove}
            onPress={() => confirmRemoval(shown.firstName, remove)}
          />
        )}
      </Navigation.Page>
    </LoadingCover>
  );
}

const styles = StyleSheet.create({
  divider: { marginBottom: IS_IPAD ? 32 : 16 },
  caption: { marginTop: -12, marginBottom: 16, marginLeft: 16 },
  rowTitle: { fontSize: 18 },
  remove: { alignSelf: 'center', marginVertical: 32 },
});
