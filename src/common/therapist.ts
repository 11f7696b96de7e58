/** The therapist who recommends daily practice where goals are set. `pictures.therapist` is her portrait. */
export const THERAPIST = 'Deniz K.';
