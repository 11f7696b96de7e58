/** An account to sign in with and to look around: it has children who have played for weeks. */
export const sampleFamily = { email: 'family@example.com', password: 'playtime' };
