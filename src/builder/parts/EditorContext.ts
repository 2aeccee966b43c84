import type { DraftSpec } from '../spec/DraftSpec';
import type { EditorLevel, TypeCatalogue } from '../TypeCatalogue';
import type { TypeDetail } from '../TypeDetail';

export type SpecChange = (spec: DraftSpec) => DraftSpec;

/** What every section of the type editor is given. */
export interface EditorContext {
  page: TypeCatalogue;
  one: TypeDetail;
  /** As it is edited. */
  spec: DraftSpec;
  /** As it was opened. */
  loaded: DraftSpec;
  /** The user only reads. */
  ro: boolean;
  /** None for a reader. */
  level: EditorLevel;
  /** Changes the draft; while it is on its way to the server it takes no change. */
  set: (change: SpecChange) => void;
  /** For a sheet that edits a copy of a part: as long as it is open, the draft doesn't begin anew. */
  hold: () => () => void;
}
