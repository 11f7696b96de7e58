import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { Road } from '#child/path/road/index.tsx';
import type { Specimen } from '../specimen.ts';

const kite = [String(pictures.kite)];
const noPictures: string[] = [];

const levels = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ level: i + 1, starsEarned: (i * 7) % 4 }));

function Path({ count, start }: { count: number; start: number }) {
  const [{ from, level }, setPosition] = useState({ from: start, level: start });
  return (
    <View style={StyleSheet.absoluteFill}>
      <Road
        levels={levels(count)}
        picturesOf={() => (count < 100 ? kite : noPictures)}
        from={from}
        currentLevel={level}
        color="#3aa6dd"
        onChoose={(chosen) =>
          setPosition({ from: level, level: Math.max(level, chosen.level + 1) })
        }
        onArrive={() => setPosition({ from: level, level })}
        onLocked={() => {}}
      />
    </View>
  );
}

export const learningPath: Specimen[] = [
  { name: 'Road', isFullScreen: true, draw: () => <Path count={20} start={4} /> },
  { name: 'Road, a long way on', isFullScreen: true, draw: () => <Path count={400} start={187} /> },
  { name: 'Road without levels', isFullScreen: true, draw: () => <Path count={0} start={1} /> },
];
