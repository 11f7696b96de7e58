import { useEffect } from 'react';
import { shell } from '../modules/bridge.ts';
import { frame } from '../modules/frame.ts';

interface Look {
  hidden?: boolean;
  backgroundColor?: string;
  barStyle?: 'default' | 'light-content' | 'dark-content';
  translucent?: boolean;
  animated?: boolean;
}

const isAndroid = shell().device.platform === 'android';
let base: Look = { hidden: false, backgroundColor: '#ffffff', barStyle: 'dark-content' };
const mounted: Look[] = [];

function show() {
  const look: Look = {};
  for (const entry of [base, ...mounted])
    for (const [key, value] of Object.entries(entry))
      if (value !== undefined) Object.assign(look, { [key]: value });
  const dark = look.barStyle !== 'light-content';
  // iOS gives its bar no colour of its own: a calm one stands for the page that shines through.
  const color = isAndroid ? look.backgroundColor : dark ? undefined : '#23262e';
  frame()?.statusBar({ hidden: look.hidden ?? false, color: color ?? '#ffffff', dark });
}

function set(change: Look) {
  base = { ...base, ...change };
  show();
}

export function StatusBar(props: Look): null {
  const { hidden, backgroundColor, barStyle } = props;
  useEffect(() => {
    const entry = { hidden, backgroundColor, barStyle };
    mounted.push(entry);
    show();
    return () => {
      mounted.splice(mounted.indexOf(entry), 1);
      show();
    };
  }, [hidden, backgroundColor, barStyle]);
  return null;
}

// The pretend phone draws its bar above the app's area, so the app never lies under it.
StatusBar.currentHeight = isAndroid ? 0 : undefined;
StatusBar.setHidden = (hidden: boolean) => set({ hidden });
StatusBar.setBackgroundColor = (backgroundColor: string) => set({ backgroundColor });
StatusBar.setBarStyle = (barStyle: Look['barStyle']) => set({ barStyle });
StatusBar.setTranslucent = () => {};
StatusBar.setNetworkActivityIndicatorVisible = () => {};
StatusBar.pushStackEntry = (entry: Look) => {
  mounted.push(entry);
  show();
  return entry;
};
StatusBar.popStackEntry = (entry: Look) => {
  const at = mounted.indexOf(entry);
  if (at >= 0) mounted.splice(at, 1);
  show();
};
