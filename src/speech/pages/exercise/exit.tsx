import { createContext, useContext } from 'react';
import { colors } from '#app/constants/layout.ts';
import { goBack } from '#app/navigation/service.ts';
import { TopBar } from '../../components/TopBar.tsx';

/** Closes the exercise. */
export const ExitContext = createContext<() => void>(() => goBack());

interface ExitBarProps {
  tintColor?: string;
  onLeave?: () => void;
}

export const ExitBar = ({ tintColor = colors.lighterPurple, onLeave }: ExitBarProps) => (
  <TopBar
    mode="back"
    tintColor={tintColor}
    backgroundColor="transparent"
    goBack={useContext(ExitContext)}
    leftPressCallback={onLeave}
  />
);
