import { assignFields, createReducer } from '#app/store/reducer.ts';
import type { Timestamp } from '#messages/generated/google/protobuf/timestamp.ts';
import type {
  Category,
  Exercise,
  SpeechUser,
  TrackStages,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toMs, toMsOptional } from '#messages/time.ts';

/** An exercise with its category and the active user's progress. */
export interface PreparedExercise extends Exercise {
  category?: Category;
  isCompleted?: boolean;
  completedAt?: Timestamp;
}

const POSITIONS = ['early', 'medium', 'late'] as const;

/** Ids of exercises, by the position in the word and the phoneme that they practise there. */
export type PhonemeIndex = Record<(typeof POSITIONS)[number], Record<string, string[]>>;

interface DayProgress {
  /** "YYYY-MM-DD". */
  date: string;
  /** Start of the day. */
  datetime: Date;
  /** Milliseconds of practice. */
  progress: number;
}

interface UserProgress {
  /** Milliseconds of practice by date. */
  byDate: Record<string, number>;
  /** The oldest day first. */
  byTime: DayProgress[];
}

/** Practice of the last seven days by user id. Users who have not practised in that time are missing. */
export type SpeechProgress = Record<string, UserProgress>;

export interface SpeechState {
  categories: Category[];
  /** Number of times the content was loaded. */
  categoriesRevision: number;
  exercises: PreparedExercise[];
  phonemes: PhonemeIndex;
  tracks?: TrackStages[];
  user: Partial<SpeechUser>;
  userList: SpeechUser[];
  stickerDbPath: string;
  stickerVersion: number;
  /** Practice photos, the latest first. */
  images?: string[];
  userImages: Record<string, string[]>;
  analytics: SpeechProgress;
  hasAnalytics: boolean;
  dontShowOpeningVideo: boolean;
  permissionsGranted?: boolean;
}

type Content = Required<Pick<SpeechState, 'categories' | 'exercises' | 'tracks'>>;

type SpeechAction =
  | ({ type: 'SpeechCacheLoad' } & Content &
      Pick<SpeechState, 'userList' | 'user' | 'stickerDbPath' | 'stickerVersion'>)
  | ({ type: 'SpeechListSet' } & Content)
  | { type: 'SpeechImagesSet'; allImages: string[]; userImages: Record<string, string[]> }
  | { type: 'SpeechUserSet'; user: SpeechUser; exercises?: PreparedExercise[] }
  | { type: 'SpeechUserListSet'; userList: SpeechUser[] }
  | { type: 'SpeechSetPermissionStatus'; permissionsGranted: boolean }
  | { type: 'SpeechAnalytics'; value: SpeechProgress }
  | { type: 'SpeechSetDontShowOpeningVideo'; value: boolean }
  | { type: 'SpeechUpsertUser'; user: SpeechUser; exercises?: PreparedExercise[] };

function indexPhonemes(exercises: readonly Exercise[]): PhonemeIndex {
  const index: PhonemeIndex = { early: {}, medium: {}, late: {} };
  for (const { id, positionalPhonemes } of exercises)
    for (const position of POSITIONS)
      for (const phoneme of positionalPhonemes?.[position]?.set ?? []) {
        index[position][phoneme] ??= [];
        index[position][phoneme].push(id);
      }
  return index;
}

const initialState: SpeechState = {
  categories: [],
  categoriesRevision: 0,
  exercises: [],
  phonemes: indexPhonemes([]),
  user: {},
  userList: [],
  stickerDbPath: '',
  stickerVersion: -1,
  userImages: {},
  analytics: {},
  hasAnalytics: false,
  dontShowOpeningVideo: false,
};

const withExercises = (state: SpeechState, exercises = state.exercises): SpeechState => ({
  ...state,
  exercises,
  phonemes: indexPhonemes(exercises),
});

const withContent = (state: SpeechState, { categories, exercises, tracks }: Content) => ({
  ...withExercises(state, exercises),
  categories,
  tracks,
  categoriesRevision: state.categoriesRevision + 1,
});

export const speech = createReducer<SpeechState, SpeechAction>(initialState, {
  SpeechCacheLoad: (state, action) => ({
    ...withContent(state, action),
    userList: action.userList,
    user: action.user,
    stickerDbPath: action.stickerDbPath,
    stickerVersion: action.stickerVersion,
  }),
  SpeechListSet: withContent,
  SpeechImagesSet: (state, { allImages, userImages }) => ({
    ...state,
    images: allImages,
    userImages,
  }),
  SpeechUserSet: (state, { user, exercises }) => ({ ...withExercises(state, exercises), user }),
  SpeechUserListSet: assignFields,
  SpeechSetPermissionStatus: assignFields,
  SpeechAnalytics: (state, { value }) => ({
    ...state,
    analytics: value,
    hasAnalytics: Object.keys(value).length > 0,
  }),
  SpeechSetDontShowOpeningVideo: (state, { value }) => ({ ...state, dontShowOpeningVideo: value }),
  SpeechUpsertUser(state, { user, exercises }) {
    const users = new Map(state.userList.map((other) => [other.userId, other]));
    const storedUser = users.get(user.userId);
    // Responses may arrive out of order.
    if (storedUser && user.updatedAt && toMs(user.updatedAt) < toMsOptional(storedUser.updatedAt))
      return state;
    users.set(user.userId, user);
    return {
      ...withExercises(state, exercises),
      userList: [...users.values()],
      user: state.user.userId === user.userId ? user : state.user,
    };
  },
});
