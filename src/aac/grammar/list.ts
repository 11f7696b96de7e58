/** A cell of the popup that a long press opens. */
export interface GrammarItem {
  /**
   * "card" can be put into the sentence, "folder" opens another page, "negativeButton" switches
   * to the negative texts and back, "empty" is a blank cell.
   */
  type: 'card' | 'folder' | 'negativeButton' | 'closeButton' | 'empty';
  text?: string;
  /** Replaces `text` while the popup shows negative forms. */
  negative?: string;
  /** The name of a built-in symbol, or a symbol's URL. */
  image?: string;
  folderLink?: string;
}

/** The forms of one word, by page of the popup, which opens on "main". */
export interface GrammarList {
  wordType: 'verb' | 'noun' | 'pronoun' | 'adjective';
  list: { main: GrammarItem[]; [page: string]: GrammarItem[] };
}
