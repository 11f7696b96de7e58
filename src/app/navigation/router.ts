import {
  AUTHORIZATION_PARENT,
  AUTHORIZATION_TUTORIAL,
  AUTHORIZATION_USER,
} from '#app/constants/scopes.ts';
import { type AppUrl, createUrl } from './appUrl.ts';

interface RouteOptions {
  /** The granted scopes. */
  auth: readonly string[];
  /** Where the page is opened from, as in `AppUrl`. */
  ref: string;
  activeUrl: AppUrl;
  thirtPartyNav?: boolean;
  isDeeplink?: boolean;
}

export interface RouteContext extends RouteOptions {
  isLoggedIn: boolean;
  parentPermission: boolean;
  isInTutorial: boolean;
}

/** Returns the page to accept it, or the URL to open instead. */
export type RouteHandler = (page: AppUrl, context: RouteContext) => AppUrl | string;

const MAX_REDIRECTS = 10;

export class Router {
  private readonly routes: [RegExp, RouteHandler][] = [];

  on(pattern: RegExp, handler: RouteHandler): this {
    this.routes.push([pattern, handler]);
    return this;
  }

  /** Returns `undefined` if the handlers redirect in circles. */
  handle(requestedUrl: string, options: RouteOptions): AppUrl | undefined {
    const { auth, ref, thirtPartyNav, isDeeplink } = options;
    const context: RouteContext = {
      ...options,
      isLoggedIn: auth.includes(AUTHORIZATION_USER),
      parentPermission: auth.includes(AUTHORIZATION_PARENT),
      isInTutorial: auth.includes(AUTHORIZATION_TUTORIAL),
    };
    let target = requestedUrl;
    for (let redirects = 0; redirects < MAX_REDIRECTS; redirects++) {
      const page = createUrl(target, ref, thirtPartyNav, isDeeplink);
      const result = this.applyRoute(page, context);
      if (typeof result !== 'string') return result;
      target = result;
    }
    return undefined;
  }

  private applyRoute(page: AppUrl, context: RouteContext): AppUrl | string {
    const path = page.path.replace(/^\//, '').replace(/\/$/, '');
    for (const [pattern, handler] of this.routes) {
      const match = pattern.exec(path);
      if (match) return handler({ ...page, arguments: match.slice(1) }, context);
    }
    return page;
  }
}
