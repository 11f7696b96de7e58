import { useState } from 'react';
import { Alert, StatusBar, StyleSheet, View } from 'react-native';
import { colors, IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { alertFailure } from '#common/alertFailure.ts';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { NameField } from '#common/NameField.tsx';
import { useIsMounted } from '#common/useIsMounted.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import { type Child, Gender } from '#messages/generated/apipb/child.ts';
import { KavuniText, Navigation, TextButton } from '#packages/kavuni-ui/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { createChildAdder, updateChild } from './actions.ts';
import { ColorList } from './ColorList.tsx';

const logger = createLogger('children');
const TEXT_PREFIX = 'kavuni.family.settings.addChild_tsx';
const isSchool = deviceinfo.edition === 'school';

/** Adds a child, or edits `params.child`. */
export function AddChildPage({
  navigation,
  params,
}: ScreenProps<{ child?: Child; onAdded?: (id: string) => void }>) {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(({ common }) => common.profile);
  const [child, setChild] = useState(params.child);
  const [name, setName] = useState(child ? child.firstName : t(`${TEXT_PREFIX}.myChild`));
  const [color, setColor] = useState(child?.childInfo.color || colors.azure);
  const [isSaving, setSaving] = useState(false);
  const [addChild] = useState(createChildAdder);
  const isMounted = useIsMounted();

  async function add(): Promise<void> {
    if (!profile) throw new Error('no account is signed in');
    const { id, lastName, language, locale } = profile;
    const { id: addedId } = await addChild({
      parentId: id,
      active: true,
      firstName: name || t(`${TEXT_PREFIX}.myChild`),
      lastName,
      birthDay: 0n,
      gender: Gender.UNKNOWN,
      language,
      locale,
      soundsEnabled: true,
      loggedIn: true,
      childInfo: { color },
    });
    // If the parent has closed this page, the settings must keep showing the child chosen there.
    if (isMounted.current) params.onAdded?.(addedId);
    navigation.goBack();
  }

  async function edit(savedChild: Child): Promise<void> {
    const childInfo = { ...savedChild.childInfo, color };
    const paths = [
      ...(name === savedChild.firstName ? [] : ['first_name']),
      ...(color === savedChild.childInfo.color ? [] : ['child_info.color']),
    ];
    setChild(await dispatch(updateChild({ ...savedChild, firstName: name, childInfo }, paths)));
  }

  async function remove({ id, parentId }: Child): Promise<void> {
    await dispatch(updateChild({ id, parentId, active: false }, ['active']));
    navigation.goBack();
  }

  const runWithAlert = useOneAtATime(async (work: () => Promise<void>, logText: string) => {
    setSaving(true);
    try {
      await work();
    } catch (error) {
      logger.warn(logText, error);
      alertFailure(error);
    }
    setSaving(false);
  });

  const confirmDeletion = (savedChild: Child) =>
    Alert.alert(
      t(`${TEXT_PREFIX}.deleteStudent`),
      t(`${TEXT_PREFIX}.areYouSureThatYouWantToDeleteThisStudentThisActionIsIrreversable`),
      [
        { text: t(`${TEXT_PREFIX}.cancel`), style: 'cancel' },
        {
          text: t(`${TEXT_PREFIX}.delete`),
          style: 'destructive',
          onPress: () => runWithAlert(() => remove(savedChild), 'Child update err!'),
        },
      ],
    );

  const title = isSchool ? (child ? 'editStudent' : 'addNewStudent') : 'addChild';
  return (
    <Navigation.Page
      title={t(`${TEXT_PREFIX}.${title}`)}
      backIcon="xmark"
      onBackPress={navigation.goBack}
      right={
        <TextButton
          testID="add"
          size="small"
          title={t(`${TEXT_PREFIX}.add`)}
          disabled={isSaving}
          onPress={() =>
            child
              ? runWithAlert(() => edit(child), 'Child update err!')
              : runWithAlert(add, 'Child add err!')
          }
        />
      }
    >
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      <View style={styles.preview}>
        <ChildAvatar
          size={96}
          mode={isSchool ? 'text' : 'avatar'}
          name={name}
          color={color}
          style={!isSchool && styles.ring}
        />
      </View>
      <NameField
        from="child"
        testID="childName"
        title={t(`${TEXT_PREFIX}.${isSchool ? 'studentName' : 'childName'}`)}
        value={name}
        onChangeText={setName}
      />
      <KavuniText variant="title1" accessibilityRole="header" style={styles.heading}>
        {t('kavuni.family.settings.child_tsx.selectAColor')}
      </KavuniText>
      <ColorList currentColor={child?.childInfo.color} onPress={setColor} />
      {child && !isSchool && (
        <TextButton
          title={t(`${TEXT_PREFIX}.deleteStudent`)}
          color="danger"
          style={styles.remove}
          onPress={() => confirmDeletion(child)}
        />
      )}
    </Navigation.Page>
  );
}

const styles = StyleSheet.create({
  preview: { alignItems: 'center', marginTop: 24 },
  ring: { borderWidth: 3, borderColor: '#f2f2f2' },
  heading: { margin: 16 },
  remove: { alignSelf: 'center', marginVertical: 32 },
});
