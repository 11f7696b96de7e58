/** The therapist who recommends daily practice. `pictures.therapist` is her portrait. */
export const THERAPIST_NAME = 'Deniz K.';
