import {
  AUTHORIZATION_PARENT,
  AUTHORIZATION_TUTORIAL,
  AUTHORIZATION_USER,
} from '#app/constants/scopes.ts';
import { type AppUrl, createUrl } from './appUrl.ts';

export interface RouteOptions {
  /** The granted scopes. */
  auth: readonly string[];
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

/** Accepts the page, or names the one to go to instead. */
export type RouteHandler = (page: AppUrl, context: RouteContext) => AppUrl | string;

const MOST_PASSES = 10;

export class Router {
  private readonly routes: [RegExp, RouteHandler][] = [];

  on(pattern: RegExp, handler: RouteHandler): this {
    this.routes.push([pattern, handler]);
    return this;
  }

  /** The page to show. Nothing when the handlers send each other in circles. */
  handle(requested: string, options: RouteOptions): AppUrl | undefined {
    const { auth, ref, thirtPartyNav, isDeeplink } = options;
    const context: RouteContext = {
      ...options,
      isLoggedIn: auth.includes(AUTHORIZATION_USER),
      parentPermission: auth.includes(AUTHORIZATION_PARENT),
      isInTutorial: auth.includes(AUTHORIZATION_TUTORIAL),
    };
    let target = requested;
    for (let pass = 0; pass < MOST_PASSES; pass++) {
      const page = createUrl(target, ref, thirtPartyNav, isDeeplink);
      const answer = this.ask(page, context);
      if (typeof answer !== 'string') return answer;
      target = answer;
    }
    return undefined;
  }

  private ask(page: AppUrl, context: RouteContext): AppUrl | string {
    const path = page.path.replace(/^\//, '').replace(/\/$/, '');
    for (const [pattern, handler] of this.routes) {
      const match = pattern.exec(path);
      if (match) return handler({ ...page, arguments: match.slice(1) }, context);
    }
    return page;
  }
}
