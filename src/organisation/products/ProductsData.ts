/** A text about a product that reps may present. Each change of it makes a version. */
export interface ProductMessage {
  /** 0 for a new one. */
  id: number;
  type: string;
  /** A key of `categories`. */
  category?: string | null;
  text: string;
  version: number;
  updated_at?: string | null;
  /** "kivos": taken over from the older system. */
  source?: string | null;
  /** Reps see it. */
  active: boolean;
}

export interface Product {
  id: number | string;
  name: string;
  /** A line's name. */
  line?: string | null;
  /** Its messages. */
  n?: number | null;
}

/** The answer of `/admin/products`. */
export interface ProductsData {
  /** The one whose messages these are; empty for none. */
  product?: string | null;
  /** Those that stand in the visit form. */
  prods?: Product[] | null;
  /** The company's other ones. */
  catalog?: Product[] | null;
  msgs?: ProductMessage[] | null;
  /** Names of the lines under which the user may put a product. */
  lines?: string[] | null;
  /** Whether the user may change these messages; so it is where nothing is said. */
  can_edit?: boolean | null;
  types?: string[] | null;
  categories?: Record<string, string> | null;
}

/** The body that puts a product into the visit form. */
export interface NewProduct {
  name: string;
  line: string;
}

/** The body that writes a message. */
export interface MessageBody extends Pick<ProductMessage, 'id' | 'type' | 'text'> {
  product: string;
  category: string | null;
}
