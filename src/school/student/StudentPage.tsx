import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { LayoutProps } from '#app/navigation/navigators/index.ts';
import { navigate } from '#app/navigation/service.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { switchToChild } from '#children/actions.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { t } from '#i18n/lookup.ts';
import { Icon, IconButton, KavuniText } from '#packages/kavuni-ui/index.ts';
import { colorOf, nameOf } from '../students.ts';

/**
 * Layout around a student's tabs. The tabs show and change the selected child, so they are rendered
 * only while this page's student is selected.
 */
export function StudentPage({ params: { studentID }, children }: LayoutProps) {
  const dispatch = useAppDispatch();
  const student = useAppSelector(({ common }) =>
    common.children?.find(({ id, active }) => id === studentID && active),
  );
  const isSelected = useAppSelector(({ common }) => common.child?.id === studentID);

  /** `undefined` if the URL's `studentID` is not in the class. */
  const foundStudentID = student?.id;
  // Selects the student when the page opens, but not whenever the selection changes: while the page
  // closes, another student may already be selected.
  useEffect(() => {
    const { child, children } = store.getState().common;
    const openedStudent = children?.find(({ id }) => id === foundStudentID);
    if (openedStudent && child?.id !== foundStudentID) dispatch(switchToChild(openedStudent));
  }, [foundStudentID, dispatch]);

  return (
    <SafeAreaView edges={['top']} style={[styles.page, { backgroundColor: colorOf(student) }]}>
      <StatusBar translucent barStyle="light-content" />
      <View style={styles.header}>
        <IconButton
          testID="closeStudent"
          size="small"
          apperance="subtle"
          accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
          Icon={<Icon name="xmark" color="white" />}
          style={styles.close}
          onPress={() => navigate('Classroom')}
        />
        <KavuniText
          variant="title2"
          accessibilityRole="header"
          numberOfLines={1}
          style={styles.name}
        >
          {nameOf(student)}
        </KavuniText>
        <View style={styles.spacer} />
      </View>
      <View style={styles.panel}>
        {student ? (
          isSelected && children
        ) : (
          <KavuniText variant="title3" style={styles.missing}>
            {t('kavuni.school.student.page_tsx.notInClass')}
          </KavuniText>
        )}
      </View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  close: { backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  name: { flex: 1, color: 'white', textAlign: 'center' },
  // As wide as the button, so that the name is centred.
  spacer: { width: 38 },
  missing: { margin: 24, textAlign: 'center' },
  panel: { flex: 1, backgroundColor: 'white' },
});
