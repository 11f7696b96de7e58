import '../page/dragToScroll.ts';
import '../page/fonts.css';
import '../page/focus.css';
import './gallery.css';
import { deviceFromQuery } from '../device.ts';
import { mockDevice } from '../testing/device.ts';

// The app's modules read the device when they load, so they are imported after `mockDevice` has set it.
mockDevice(deviceFromQuery(new URLSearchParams(location.search)));
const { start } = await import('./Gallery.tsx');
start(document.getElementById('root') as HTMLElement);
