import { pack, unpack } from '../bytes.ts';
import type { Bridge, PageSetup } from '../modules/bridge.ts';
import { Alert } from './alert.ts';

type Answer = { value?: unknown; error?: string };

function resultOf(status: number, text: string): unknown {
  if (status !== 200) throw new Error(text || 'The development shell does not answer');
  const answer = unpack(text) as Answer;
  if (answer.error !== undefined) throw new Error(answer.error);
  return answer.value;
}

/** Without its Node side the pretend phone is dead: whatever is pressed would do nothing. */
function tellEnd(): void {
  Alert.alert(
    'The pretend phone has stopped',
    'If "npm start" has ended, run it again. Then reload this page.',
    [{ text: 'Reload', onPress: () => location.reload() }],
    { cancelable: false },
  );
}

/** Reaches the shell's Node side over the loopback. */
export function connect({ secret, visit }: PageSetup): Bridge {
  const headers = { 'x-run': secret, 'x-visit': visit };
  return {
    call(method, args) {
      const request = new XMLHttpRequest();
      request.open('POST', '/device/call', false);
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      request.send(pack([method, args]));
      return resultOf(request.status, request.responseText);
    },
    async request(method, args) {
      const response = await fetch('/device/request', {
        method: 'POST',
        headers,
        body: pack([method, args]),
      }).catch(() => {
        // In the words of a phone, which the app knows.
        throw new TypeError('Network request failed');
      });
      return resultOf(response.status, await response.text());
    },
    subscribe(listener) {
      readLines('/device/events', headers, (line) => {
        const [name, payload] = unpack(line) as [string, unknown];
        listener(name, payload);
      }).then(tellEnd, tellEnd);
    },
  };
}

async function readLines(path: string, headers: HeadersInit, onLine: (line: string) => void) {
  // A kept "gone" from before the device was erased would leave the new page without events.
  const response = await fetch(path, { headers, cache: 'no-store' });
  const reader = response.body?.pipeThrough(new TextDecoderStream()).getReader();
  let rest = '';
  for (;;) {
    const { value, done } = (await reader?.read().catch(() => undefined)) ?? { done: true };
    if (done) return;
    const lines = (rest + value).split('\n');
    rest = lines.pop() ?? '';
    for (const line of lines) if (line) onLine(line);
  }
}
