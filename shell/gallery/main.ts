import '../page/dragToScroll.ts';
import '../page/fonts.css';
import '../page/focus.css';
import './gallery.css';
import { deviceFromQuery } from '../device.ts';
import { pretend } from '../testing/device.ts';

// The device is read once, when the app's modules load
pretend(deviceFromQuery(new URLSearchParams(location.search)));
const { start } = await import('./Gallery.tsx');
start(document.getElementById('root') as HTMLElement);
