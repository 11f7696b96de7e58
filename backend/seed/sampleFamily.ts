/** Account for trying out the app. Its two children have played for months. */
export const sampleFamily = { email: 'family@example.com', password: 'playtime' };
