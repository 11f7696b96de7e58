import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { Road } from '#child/path/road/index.tsx';
import type { Specimen } from '../specimen.ts';

const kite = [String(pictures.kite)];
const none: string[] = [];

const levels = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ level: i + 1, starsEarned: (i * 7) % 4 }));

function Path({ count, start }: { count: number; start: number }) {
  const [{ from, level }, setPlace] = useState({ from: start, level: start });
  return (
    <View style={StyleSheet.absoluteFill}>
      <Road
        levels={levels(count)}
        picturesOf={() => (count < 100 ? kite : none)}
        from={from}
        currentLevel={level}
        color="#3aa6dd"
        onChoose={(chosen) => setPlace({ from: level, level: Math.max(level, chosen.level + 1) })}
        onArrive={() => setPlace({ from: level, level })}
        onLocked={() => {}}
      />
    </View>
  );
}

export const learningPath: Specimen[] = [
  { name: 'Road', screen: true, draw: () => <Path count={20} start={4} /> },
  { name: 'Road, a long way on', screen: true, draw: () => <Path count={400} start={187} /> },
  { name: 'Road without levels', screen: true, draw: () => <Path count={0} start={1} /> },
];
