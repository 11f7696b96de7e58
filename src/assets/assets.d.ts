/** What a phone's bundler gives for a file is a number, a browser's an address. */
declare module '*.mp3' {
  const sound: number | string;
  export default sound;
}

declare module '*.png' {
  // Images take both; their types know of the number only.
  const picture: number;
  export default picture;
}

declare module '*.webp' {
  const picture: number;
  export default picture;
}

declare module '*.jpg' {
  const picture: number;
  export default picture;
}

declare module '*.mp4' {
  const video: number | string;
  export default video;
}
