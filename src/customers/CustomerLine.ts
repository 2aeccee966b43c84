/** A rep who has the customer on the own list, as the edit sheet shows it. */
export interface ListHolder {
  id: number;
  name: string;
  line: string | null;
  area: string | null;
  active: boolean;
  /** Whether the rep targets the doctor; null where there is no choice. */
  target: boolean | null;
  /** Belongs to the viewer's team. */
  team: boolean;
  can_remove: boolean;
}

/** What a product line has with a customer. */
export interface CustomerLine {
  /** Empty for what belongs to no line. */
  line: string;
  label: string;
  /** The doctor's grade in this line as shown, and its key. */
  badge?: string | null;
  grade?: string | null;
  products: { product: string; grade: string }[];
  /** Visits a month set by hand. */
  exception?: number | null;
  /** Visits a month that the grade gives. */
  by_grade?: number | null;
  editable?: boolean | null;
  /** The products that can be graded. */
  line_products: string[];
  /** The grades on offer. */
  scale: string[];
}

/** A change to a customer's lists, visits a month and note. */
export interface EditBody {
  rep_id: number | '';
  rank: '';
  freq: '';
  target: 0;
  note: string;
  remove_rep: '';
  add_rep: number | '';
  lists?: { rep_id: number; target?: 0 | 1; remove: boolean }[];
  /** By line: null goes back to what the grade gives. */
  line_visits?: Record<string, number | null>;
  add_target?: 0 | 1 | null;
}

/** The new grade of one product. */
export interface GradeItem {
  product: string;
  /** None where only the KOL mark is set. */
  grade?: string | null;
  /** Null leaves the KOL mark as it is. */
  kol: boolean | null;
}

export interface GradesBody {
  line: string;
  items: GradeItem[];
}
