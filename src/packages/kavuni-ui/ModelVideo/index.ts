// Without its extension the name leads each platform to its own player.
export { ModelVideo, SteadySound } from './ModelVideo';
