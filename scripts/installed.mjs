import { finishInstall, generateMessages } from './prepare.mjs';

// npm runs this after its own `npm ci` and `npm install`.
finishInstall();
generateMessages();
