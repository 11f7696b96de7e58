import { useEffect } from 'react';
import { shell } from '../modules/bridge.ts';
import { frame } from '../modules/frame.ts';

interface BarStyle {
  hidden?: boolean;
  backgroundColor?: string;
  barStyle?: 'default' | 'light-content' | 'dark-content';
  translucent?: boolean;
  animated?: boolean;
}

const isAndroid = shell().device.platform === 'android';
let defaults: BarStyle = { hidden: false, backgroundColor: '#ffffff', barStyle: 'dark-content' };
const entries: BarStyle[] = [];

function update() {
  const style: BarStyle = {};
  for (const entry of [defaults, ...entries])
    for (const [key, value] of Object.entries(entry))
      if (value !== undefined) Object.assign(style, { [key]: value });
  const dark = style.barStyle !== 'light-content';
  // On iOS, the bar is transparent. Here it gets a colour that makes its text readable.
  const color = isAndroid ? style.backgroundColor : dark ? undefined : '#23262e';
  frame()?.statusBar({ hidden: style.hidden ?? false, color: color ?? '#ffffff', dark });
}

function setDefaults(change: BarStyle) {
  defaults = { ...defaults, ...change };
  update();
}

export function StatusBar(props: BarStyle): null {
  const { hidden, backgroundColor, barStyle } = props;
  useEffect(() => {
    const entry = { hidden, backgroundColor, barStyle };
    entries.push(entry);
    update();
    return () => {
      entries.splice(entries.indexOf(entry), 1);
      update();
    };
  }, [hidden, backgroundColor, barStyle]);
  return null;
}

// The pretend phone's status bar doesn't overlap the app.
StatusBar.currentHeight = isAndroid ? 0 : undefined;
StatusBar.setHidden = (hidden: boolean) => setDefaults({ hidden });
StatusBar.setBackgroundColor = (backgroundColor: string) => setDefaults({ backgroundColor });
StatusBar.setBarStyle = (barStyle: BarStyle['barStyle']) => setDefaults({ barStyle });
StatusBar.setTranslucent = () => {};
