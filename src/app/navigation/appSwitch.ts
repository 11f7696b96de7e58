import { store } from '#app/store/index.ts';
import { navigationReset } from './actions.ts';
import { type Query, url } from './address.ts';
import { changePage, openTeacher as openSchool } from './pages.ts';

// These functions can be called outside of components.

export function openChild(source = 'unknown'): void {
  store.dispatch(changePage('child', source));
}

export function openFamily(source = 'unknown'): void {
  store.dispatch(changePage('family', source));
}

export function openTeacher(query: Query, referrer: string): void {
  store.dispatch(openSchool(query, referrer));
}

const openChildHome = (referrer: string) => {
  store.dispatch(navigationReset(url('/child', { page: 'home' }), referrer));
};

export const openChildTutorial = openChildHome;
export const openChildCatalog = openChildHome;
