import { finishInstall, generateMessages } from './prepare.mjs';

// npm runs this script at the end of `npm ci` and `npm install`.
finishInstall();
generateMessages();
