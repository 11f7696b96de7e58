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
import { useEdge } from './column.ts';

const logger = createLogger('games.drawings');

async function findDrawings(
  { expressions }: LabelSelectorTerm,
  gameId: string,
  profileId: string,
  childId: string,
): Promise<string[]> {
  const only = (key: string, value: string) => ({ key, operator: Operator.In, values: [value] });
  const term = {
    expressions: [...expressions, only('game', gameId), only('collection', profileId)],
  };
  const { metadata } = await new File().lookup({ selector: { terms: [term] } });
  // The collection is the account's, with the drawings of a whole class.
  const own = metadata.filter(({ labels: { child = childId } }) => child === childId);
  return own.map(({ url }) => url);
}

/** What the child has drawn in a game. */
export function DrawingsGallery({
  game: { gameId, doesSupportGallery, galleryQuery },
}: {
  game: GameRecord;
}) {
  const profileId = useAppSelector((state) => state.common.profile?.id ?? '');
  const childId = useAppSelector((state) => state.common.child?.id ?? '');
  const [images, setImages] = useState<string[]>([]);
  const edge = useEdge();
  useEffect(() => {
    if (!doesSupportGallery || !galleryQuery) return undefined;
    let isShown = true;
    findDrawings(galleryQuery, gameId, profileId, childId).then(
      (found) => isShown && setImages(found),
      (error) => logger.error('file select error', error),
    );
    return () => {
      isShown = false;
    };
  }, [doesSupportGallery, galleryQuery, gameId, profileId, childId]);
  if (!images.length) return null;
  return (
    <View style={[styles.section, { paddingHorizontal: edge }]}>
      <Section text={t('games.drawings')} />
      <Gallery images={images} edge={edge} />
      <Divider />
    </View>
  );
}

const styles = StyleSheet.create({ section: { paddingBottom: 24 } });
