/** The answer of `GET /plans/auto/preview`: doctors whom the server proposes for a day. */
export interface DayPreview {
  items?: readonly ProposedDoctor[] | null;
  /** How many of them are ticked at first. */
  n?: number | null;
  /** Visits that the day holds already. */
  have?: number | null;
  /** Where they are; none for doctors whose city isn't known. */
  city?: string | null;
  /** Those that could be chosen, with the number of their doctors. */
  cities?: readonly { city?: string | null; n: number }[] | null;
  /** Said when nobody is proposed. */
  empty?: string | null;
}

export interface ProposedDoctor {
  id: number;
  title: string;
  specialty_fa?: string | null;
  reason?: string | null;
}
