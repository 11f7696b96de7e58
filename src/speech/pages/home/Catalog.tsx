import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { setCurriculumCreated } from '#app/actions.ts';
import { IS_IPAD, SPEECH_PAGE_WIDTH } from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import type { Category } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Button } from '#packages/kavuni-ui/index.ts';
import { getSpeechList } from '../../actions.ts';
import { CategoryRow } from '../../components/CategoryCard.tsx';
import { Collection } from '../../components/Collection.tsx';
import { getSpeechImages } from '../../photos.ts';
import { RecentPractices } from './RecentPractices.tsx';

export function openCategory({ id }: Category): void {
  SpeechSoundController.playOpen();
  navigate('CategoryPage', { categoryId: id });
}

/** Returns the categories, and loads them if necessary. Also updates the list of photos. */
export function useSpeechContent(): Category[] {
  const { categories, categoriesRevision } = useAppSelector((state) => state.speech);
  const isLoaded = categoriesRevision > 0;
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isLoaded) dispatch(getSpeechList());
  }, [isLoaded, dispatch]);
  useEffect(() => {
    dispatch(getSpeechImages());
  }, [dispatch]);
  return categories;
}

function FeedbackInvitation() {
  return (
    <View style={styles.band}>
      <AppText variant="button2" style={styles.title}>
        {t('speech.feedback.title')}
      </AppText>
      <AppText variant="body2" style={styles.subtitle}>
        {t('speech.feedback.subtitle')}
      </AppText>
      <Button
        title={t('speech.feedback.buttonText')}
        style={styles.button}
        onPress={() => navigate('Support')}
      />
    </View>
  );
}

/** The catalogue in portrait. */
export const Catalog = memo(function Catalog() {
  const categories = useSpeechContent();
  const isLoaded = useAppSelector((state) => state.speech.categoriesRevision > 0);
  const isCurriculumCreated = useAppSelector((state) => state.config.curriculumCreated);
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (isLoaded && !isCurriculumCreated) dispatch(setCurriculumCreated(true));
  }, [isLoaded, isCurriculumCreated, dispatch]);

  if (!categories.length) return null;
  return (
    <View>
      <View style={styles.column}>
        <RecentPractices />
        <Collection
          data={categories}
          numColumns={IS_IPAD ? 2 : 1}
          style={styles.cards}
          renderItem={({ item, columnIndex }) => (
            <CategoryRow
              key={item.id}
              category={item}
              columnIndex={columnIndex}
              onClick={() => openCategory(item)}
            />
          )}
        />
      </View>
      {isCurriculumCreated && <FeedbackInvitation />}
    </View>
  );
});

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: SPEECH_PAGE_WIDTH, alignSelf: 'center' },
  cards: { marginTop: 24 },
  band: { marginTop: 48, padding: 32, alignItems: 'center', backgroundColor: '#f0f0f8' },
  title: { fontSize: 24 },
  subtitle: { marginTop: 8, textAlign: 'center' },
  button: { marginTop: 24 },
});
