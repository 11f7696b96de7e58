import { useCallback, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { findChild } from '#app/common/findChild.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { isDemo } from '#children/demo.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { TopHeader } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import {
  Button,
  Divider,
  Icon,
  IconButton,
  KavuniText,
  TextButton,
} from '#packages/kavuni-ui/index.ts';
import { colorOf, nameOf, openStudent, studentsOf } from '../students.ts';
import { AddTile, StudentTile } from './StudentTile.tsx';

const CLASS_TEXT_PREFIX = 'kavuni.family.classroom.page_tsx';
const PAGE_TEXT_PREFIX = 'kavuni.school.classroom.page_tsx';

export function ClassroomPage({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const children = useAppSelector(({ common }) => common.children);
  const [isEditing, setEditing] = useState(false);
  const students = useMemo(() => studentsOf(children), [children]);
  const ownStudents = useMemo(() => students.filter((student) => !isDemo(student)), [students]);

  const { navigate } = navigation;
  const openNewStudent = () => navigate('AddStudent');
  const pressStudent = useCallback(
    (id: string) => {
      const student = findChild(id);
      if (!student) return;
      if (!isEditing) {
        dispatch(openStudent(student));
        return;
      }
      navigate('AddStudent', { child: student });
      setEditing(false);
    },
    [isEditing, dispatch, navigate],
  );

  const addTitle = t('kavuni.family.settings.child_tsx.addStudent');
  const editTitle = t(`${CLASS_TEXT_PREFIX}.editStudents`);
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar translucent barStyle="dark-content" />
      <ScrollView>
        <TopHeader top={20} text={t('tabBar.classroom')} />
        <View style={styles.bar}>
          <View style={styles.texts}>
            <KavuniText variant="title2" accessibilityRole="header">
              {isEditing ? editTitle : t(`${CLASS_TEXT_PREFIX}.students`)}
            </KavuniText>
            <KavuniText variant="body" color="textSecondary">
              {ownStudents.length
                ? t(`${CLASS_TEXT_PREFIX}.youHaveCountStudents`, { count: ownStudents.length })
                : t(`${CLASS_TEXT_PREFIX}.noStudentsAdded`)}
            </KavuniText>
          </View>
          {isEditing ? (
            <TextButton title={t(`${PAGE_TEXT_PREFIX}.done`)} onPress={() => setEditing(false)} />
          ) : (
            <>
              <IconButton
                testID="addStudent"
                size="medium"
                apperance="subtle"
                accessibilityLabel={addTitle}
                Icon={<Icon name="plus" />}
                onPress={openNewStudent}
              />
              {ownStudents.length > 0 && (
                <IconButton
                  testID="editStudents"
                  size="medium"
                  apperance="subtle"
                  accessibilityLabel={editTitle}
                  Icon={<Icon name="edit" />}
                  onPress={() => setEditing(true)}
                />
              )}
            </>
          )}
        </View>
        <Divider size="thin" />
        <View style={styles.grid}>
          {(isEditing ? ownStudents : students).map((student) => (
            <StudentTile
              key={student.id}
              id={student.id}
              name={nameOf(student)}
              color={colorOf(student)}
              isEditing={isEditing}
              onPress={pressStudent}
            />
          ))}
          {!isEditing && <AddTile title={addTitle} onPress={openNewStudent} />}
        </View>
        <Divider />
        <View style={styles.buttons}>
          <Button
            testID="support"
            apperance="subtle"
            title={t(`${PAGE_TEXT_PREFIX}.support`)}
            LeftIcon={<Icon name="support" />}
            style={styles.button}
            onPress={() => navigate('FeedbackModal', { leftMode: 'close' })}
          />
          <Button
            testID="settings"
            apperance="subtle"
            title={t(`${PAGE_TEXT_PREFIX}.settings`)}
            LeftIcon={<Icon name="gear" />}
            style={styles.button}
            onPress={() => navigate('Settings')}
          />
        </View>
      </ScrollView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: IS_IPAD ? 24 : 16 },
  texts: { flex: 1 },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 900,
    alignSelf: 'center',
    paddingTop: 24,
  },
  buttons: {
    // In split-screen mode, the buttons may not fit into one row.
    ...(IS_IPAD && { flexDirection: 'row', flexWrap: 'wrap' }),
    justifyContent: 'center',
    gap: 16,
    padding: 24,
  },
  button: { minWidth: IS_IPAD ? 260 : undefined },
});
