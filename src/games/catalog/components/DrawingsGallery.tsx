import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { Divider, Gallery, Section } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import {
  type LabelSelectorTerm,
  LabelSelectorOperator as Operator,
} from '#messages/generated/apipb/label_selector.ts';
import { createLogger } from '#sdk/logger.ts';
import { File } from '#sdk/rpc/clients.ts';
import type { GameRecord } from '../../record.ts';
import { useTextMargin } from './column.ts';

const logger = createLogger('games.drawings');

async function findDrawings(
  { expressions }: LabelSelectorTerm,
  gameId: string,
  profileId: string,
  childId: string,
): Promise<string[]> {
  const equals = (key: string, value: string) => ({ key, operator: Operator.In, values: [value] });
  const term = {
    expressions: [...expressions, equals('game', gameId), equals('collection', profileId)],
  };
  const { metadata } = await new File().lookup({ selector: { terms: [term] } });
  // The account's collection may contain the drawings of a whole class. Drawings without the label `child`
  // are shown for every child.
  const childDrawings = metadata.filter(({ labels: { child = childId } }) => child === childId);
  return childDrawings.map(({ url }) => url);
}

export function DrawingsGallery({
  game: { gameId, doesSupportGallery, galleryQuery },
}: {
  game: GameRecord;
}) {
  const profileId = useAppSelector((state) => state.common.profile?.id ?? '');
  const childId = useAppSelector((state) => state.common.child?.id ?? '');
  const [images, setImages] = useState<string[]>([]);
  const margin = useTextMargin();
  useEffect(() => {
    if (!doesSupportGallery || !galleryQuery) return undefined;
    let isCurrent = true;
    findDrawings(galleryQuery, gameId, profileId, childId).then(
      (urls) => isCurrent && setImages(urls),
      (error) => logger.error('file select error', error),
    );
    return () => {
      isCurrent = false;
    };
  }, [doesSupportGallery, galleryQuery, gameId, profileId, childId]);
  if (!images.length) return null;
  return (
    <View style={[styles.section, { paddingHorizontal: margin }]}>
      <Section text={t('games.drawings')} />
      <Gallery images={images} edge={margin} />
      <Divider />
    </View>
  );
}

const styles = StyleSheet.create({ section: { paddingBottom: 24 } });
