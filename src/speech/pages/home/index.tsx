import { upcoming } from '#common/upcoming.tsx';

export const Home = upcoming(() => 'Kavuni Speech', 'speech');
