/** Who recommends daily practice wherever a goal is set; `pictures.therapist` shows her. */
export const THERAPIST = 'Deniz K.';
