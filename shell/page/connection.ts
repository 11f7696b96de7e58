import { pack, unpack } from '../bytes.ts';
import type { Bridge, PageSetup } from '../modules/bridge.ts';
import { Alert } from './alert.ts';

type CallResult = { value?: unknown; error?: string };

function parseResult(status: number, text: string): unknown {
  if (status !== 200) throw new Error(text || 'The development shell does not respond');
  const result = unpack(text) as CallResult;
  if (result.error !== undefined) throw new Error(result.error);
  return result.value;
}

/** The app can't work without its connection to the Node process. */
function showDisconnected(): void {
  Alert.alert(
    'The pretend phone has stopped',
    'If "npm start" has ended, run it again. Then reload this page.',
    [{ text: 'Reload', onPress: () => location.reload() }],
    { cancelable: false },
  );
}

/** Connects the page to the Node process. */
export function connect({ secret, visit }: PageSetup): Bridge {
  const headers = { 'x-run': secret, 'x-visit': visit };
  return {
    call(method, args) {
      const request = new XMLHttpRequest();
      request.open('POST', '/device/call', false);
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      request.send(pack([method, args]));
      return parseResult(request.status, request.responseText);
    },
    async request(method, args) {
      const response = await fetch('/device/request', {
        method: 'POST',
        headers,
        body: pack([method, args]),
      }).catch(() => {
        // The app recognises a network error by this message of React Native.
        throw new TypeError('Network request failed');
      });
      return parseResult(response.status, await response.text());
    },
    subscribe(listener) {
      readLines('/device/events', headers, (line) => {
        const [name, payload] = unpack(line) as [string, unknown];
        listener(name, payload);
      }).then(showDisconnected, showDisconnected);
    },
  };
}

async function readLines(path: string, headers: HeadersInit, onLine: (line: string) => void) {
  // Without "no-store", the browser might return a cached "410 Gone" from before the device was erased.
  const response = await fetch(path, { headers, cache: 'no-store' });
  const reader = response.body?.pipeThrough(new TextDecoderStream()).getReader();
  let incompleteLine = '';
  for (;;) {
    const { value, done } = (await reader?.read().catch(() => undefined)) ?? { done: true };
    if (done) return;
    const lines = (incompleteLine + value).split('\n');
    incompleteLine = lines.pop() ?? '';
    for (const line of lines) if (line) onLine(line);
  }
}
