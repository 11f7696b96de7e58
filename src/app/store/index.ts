import { applyMiddleware, combineReducers, legacy_createStore, type Reducer } from 'redux';
import { type ThunkAction, type ThunkDispatch, thunk } from 'redux-thunk';
import { aac } from '#aac/slice.ts';
import { authorization } from '#app/authorization/slice.ts';
import { common } from '#app/common/slice.ts';
import { config } from '#app/config/slice.ts';
import { App } from '#app/constants/identity.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { context } from '#app/context/slice.ts';
import { navigation } from '#app/navigation/slice.ts';
import { wiki } from '#blog/slice.ts';
import { lp } from '#games/path/slice.ts';
import { games } from '#games/slice.ts';
import { analytics } from '#sdk/analytics/slice.ts';
import { connectApp } from '#sdk/app.ts';
import { speech } from '#speech/slice.ts';

const slices = {
  games,
  common,
  wiki,
  analytics,
  navigation,
  config,
  authorization,
  speech,
  lp,
  aac,
  context,
};

type Slices = typeof slices;

/** The speech and board apps have only some of the slices. */
export type AppState = { [Name in keyof Slices]: ReturnType<Slices[Name]> };
type AppAction = Parameters<Slices[keyof Slices]>[1] | { type: '__RESET__' };
export type AppThunk<Result = void> = ThunkAction<Result, AppState, undefined, AppAction>;
export type AppDispatch = ThunkDispatch<AppState, undefined, AppAction>;

const sliceReducer = combineReducers(
  App.select<Partial<Slices>>({
    kavuni: slices,
    aac: { common, authorization, config, context, aac },
    default: { common, authorization, speech, config, context },
  }),
) as unknown as Reducer<AppState, AppAction>;

const rootReducer: Reducer<AppState, AppAction> = (state, action) =>
  sliceReducer(action.type === '__RESET__' ? undefined : state, action);

export const store = legacy_createStore(rootReducer, applyMiddleware<AppDispatch, AppState>(thunk));

export type AppStore = typeof store;

connectApp({ store, userScope: AUTHORIZATION_USER });
