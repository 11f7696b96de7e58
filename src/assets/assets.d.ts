/** An imported file is a number on phones and a URL in browsers. */
declare module '*.mp3' {
  const sound: number | string;
  export default sound;
}

declare module '*.png' {
  // In browsers this is a URL, too. `Image` accepts it there, but its type allows no strings.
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
