import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { resolve, sep } from 'node:path';
import type { Account } from './accounts/accounts.ts';
import { type AccountsApi, type Form, HttpError } from './accounts/api.ts';
import type { Bearer, Tokens } from './accounts/tokens.ts';
import { type Faults, fakeResponse } from './faults.ts';
import type { GamePackages } from './games.ts';
import { streamFile } from './streamFile.ts';

const MAX_BODY_BYTES = 64 * 1024;
const loopbackHosts = ['localhost', '127.0.0.1', '[::1]'];

/** Files in `seed/website/`, by their paths on the makers' websites. */
const websitePages: Record<string, string> = {
  '/en/legal/privacy/': 'privacy.en',
  '/en/legal/privacy-speech/': 'privacy.en',
  '/legal/privacy.html': 'privacy.tr',
  '/tr/legal/privacy/': 'privacy.tr',
  '/privacy.html': 'privacy.en',
  '/en/frequently-asked-questions-headless/': 'faq.en',
  '/tr/frequently-asked-questions/': 'faq.tr',
  '/en/legal/licenses/': 'licenses',
  '/tr/legal/licenses/': 'licenses',
  '/opensource.html': 'licenses',
};

const renderResetPage = (body: string) => `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Choose a new password</title>
<style>
body { max-width: 20em; margin: 4em auto; padding: 0 1em; font: 18px/1.5 system-ui }
h1 { font-size: 1.5em }
input, button { box-sizing: border-box; width: 100%; margin-top: 8px; padding: 12px 16px; border-radius: 24px; font: inherit }
input { border: 1px solid #bbb }
button { margin-top: 16px; border: 0; background: #0454ff; color: #fff; font-weight: 700 }
</style>
${body}`;

const resetFormPage = renderResetPage(`<h1>Choose a new password</h1>
<form method="post"><label>New password, at least 6 characters
<input name="password" type="password" minlength="6" required autocomplete="new-password"></label>
<button>Save</button></form>`);

function isLoopback(origin: string) {
  return URL.canParse(origin) && loopbackHosts.includes(new URL(origin).hostname);
}

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size > MAX_BODY_BYTES) throw new HttpError('request is too large', 413);
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString('utf8');
}

const readForm = async (request: IncomingMessage): Promise<Form> =>
  Object.fromEntries(new URLSearchParams(await readBody(request)));

function sendJson(response: ServerResponse, status: number, body: unknown) {
  response.writeHead(status, { 'content-type': 'application/json', 'cache-control': 'no-store' });
  response.end(JSON.stringify(body));
}

function sendPage(response: ServerResponse, status: number, page: string) {
  response.writeHead(status, {
    'content-type': 'text/html; charset=utf-8',
    // The reset link contains a secret, so other websites must not get it as referrer. With
    // "no-referrer", the form would be sent with the origin "null", which is refused.
    'referrer-policy': 'same-origin',
  });
  response.end(page);
}

/**
 * Path of a game's file. "/p/" and "/s/" are the production and staging folders, from which the app
 * loads single files that the device lacks.
 */
const gameFilePattern = /^\/(?:games|[ps])\/([^/]+)\/([^/]+)\/(.+)$/;

/**
 * Returns the path of a public file. Ignores the game and version in the URL, since all games share the
 * folders with images.
 */
function findFile(folders: HttpOptions['folders'], pathname: string) {
  const path = gameFilePattern.exec(pathname)?.[3] ?? pathname.slice(1);
  const [folder, ...pathInFolder] = path.split('/');
  try {
    const root = folders[folder];
    const file = resolve(root, decodeURIComponent(pathInFolder.join('/')));
    if (file.startsWith(root + sep)) return file;
  } catch {
    // The folder is unknown or the URL is malformed.
  }
  throw new HttpError('not found', 404);
}

interface HttpOptions {
  api: AccountsApi;
  tokens: Tokens;
  faults: Faults;
  search: (form: Form) => unknown;
  /** Public folders by the first part of their URL path. */
  folders: Record<string, string>;
  games: GamePackages;
}

export function createHttpHandler({ api, tokens, faults, folders, games, search }: HttpOptions) {
  const publicRoutes: Record<string, (form: Form) => unknown> = {
    'POST /accounts/login': (form) => api.login(form),
    'POST /accounts/register': (form) => api.register(form),
    'POST /accounts/shadowRegister': (form) => api.shadowRegister(form),
    'POST /accounts/remote': (form) => api.remote(form),
    'POST /accounts/remoteConsent': (form) => api.remoteConsent(form),
    'POST /accounts/refresh': (form) => api.refresh(form),
    'POST /accounts/reset': (form) => api.reset(form),
    'POST /search': (form) => search(form),
  };
  const accountRoutes: Record<string, (form: Form, account: Account, bearer: Bearer) => unknown> = {
    'GET /me': (form, account) => api.me(form, account),
    'POST /accounts/user/addIdentity': (form, account) => api.addIdentity(form, account),
    'POST /accounts/update/email': (form, account) => api.updateEmail(form, account),
    'POST /accounts/update/password': (form, account, bearer) =>
      api.updatePassword(form, account, bearer),
    'POST /accounts/update/createPassword': (form, account) => api.createPassword(form, account),
  };

  async function callAccountRoute(request: IncomingMessage, route: string) {
    const form = await readForm(request);
    const bearer = tokens.readBearer(request.headers.authorization);
    const account = bearer && api.accounts.byId(bearer.accountId);
    if (!account) throw new HttpError('access token is not valid', 401);
    if (form.user_id !== undefined && form.user_id !== account.id) {
      throw new HttpError('user_id belongs to another account', 403);
    }
    return accountRoutes[route](form, account, bearer);
  }

  async function resetPassword(request: IncomingMessage, response: ServerResponse, url: URL) {
    if (request.method !== 'POST') return sendPage(response, 200, resetFormPage);
    const form = await readForm(request);
    try {
      await api.finishReset({ ...form, token: url.searchParams.get('token') ?? '' });
      sendPage(
        response,
        200,
        renderResetPage('<h1>Your password is saved</h1><p>Sign in with it in the app.</p>'),
      );
    } catch (error) {
      if (!(error instanceof HttpError)) throw error;
      sendPage(response, error.status, renderResetPage(`<h1>Sorry, the ${error.message}</h1>`));
    }
  }

  function sendPackage(response: ServerResponse, zip: Uint8Array | undefined) {
    if (!zip) throw new HttpError('not found', 404);
    response.writeHead(200, { 'content-type': 'application/zip', 'content-length': zip.length });
    // Sent in two parts, so that the fault "cut" can close the connection between them.
    const half = Math.ceil(zip.length / 2);
    response.write(zip.subarray(0, half), () => response.end(zip.subarray(half)));
  }

  async function sendFile(request: IncomingMessage, response: ServerResponse, url: URL) {
    const [, id, version, file] = gameFilePattern.exec(url.pathname) ?? [];
    if (file === 'package.zip') return sendPackage(response, await games.zip(id, version));
    const path = findFile(folders, url.pathname);
    const stats = await stat(path).catch(() => undefined);
    if (!stats?.isFile()) throw new HttpError('not found', 404);
    await streamFile(request, response, path, {
      'cache-control': 'max-age=3600',
      'x-content-type-options': 'nosniff',
    });
  }

  async function handleRequest(request: IncomingMessage, response: ServerResponse) {
    const { origin } = request.headers;
    if (origin !== undefined) {
      if (!isLoopback(origin)) throw new HttpError('origin is not allowed', 403);
      response.setHeader('access-control-allow-origin', origin);
      response.setHeader('vary', 'origin');
    }
    if (request.method === 'OPTIONS') {
      response.writeHead(204, {
        'access-control-allow-methods': 'GET, POST',
        'access-control-allow-headers': 'authorization, content-type',
        'access-control-max-age': '600',
      });
      return response.end();
    }

    const url = new URL(`http://backend${request.url}`);
    const fault = await faults.takeFault(url.pathname);
    if (fault?.kind === 'drop') return request.socket.destroy();
    if (fault?.kind === 'fail') {
      const error = fault.message ?? 'service unavailable';
      const { status = 0 } = fault;
      return sendJson(
        response,
        status >= 200 && status < 600 ? status : 503,
        error ? { error } : {},
      );
    }
    if (fault?.kind === 'lie') return response.end(fakeResponse(fault));
    if (fault?.kind === 'cut') {
      response.end = () => request.socket.destroy() as never;
    }

    const route = `${request.method} ${url.pathname}`;
    if (Object.hasOwn(publicRoutes, route)) {
      sendJson(response, 200, await publicRoutes[route](await readForm(request)));
    } else if (Object.hasOwn(accountRoutes, route)) {
      sendJson(response, 200, await callAccountRoute(request, route));
    } else if (url.pathname === '/reset-password') {
      await resetPassword(request, response, url);
    } else if (request.method === 'GET' && Object.hasOwn(websitePages, url.pathname)) {
      const file = new URL(`./seed/website/${websitePages[url.pathname]}.html`, import.meta.url);
      sendPage(response, 200, await readFile(file, 'utf8'));
    } else if (request.method === 'GET') {
      await sendFile(request, response, url);
    } else {
      throw new HttpError('not found', 404);
    }
  }

  return async (request: IncomingMessage, response: ServerResponse) => {
    try {
      await handleRequest(request, response);
    } catch (error) {
      if (response.headersSent || response.destroyed) return response.destroy();
      if (error instanceof HttpError) {
        const { message, status, action } = error;
        return sendJson(response, status, { error: message, action });
      }
      console.error(`backend: ${request.method} ${request.url?.split('?')[0]} failed`, error);
      sendJson(response, 500, { error: 'internal error' });
    }
  };
}
