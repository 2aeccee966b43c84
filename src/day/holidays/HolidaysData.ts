/** The answer of `GET /admin/holidays`: the holidays of a Jalali year. */
export interface HolidaysData {
  year: number;
  /** That can be shown. */
  years?: readonly number[] | null;
  note?: string | null;
  rows?: readonly HolidayRow[] | null;
  /** The viewer keeps the company's holidays, not those of a team. */
  admin?: boolean | null;
  /** The company's holidays on working days of the year. */
  company?: number | null;
  /** Of the viewer's reps. */
  cities?: readonly string[] | null;
}

/** A day may be several holidays: its day, manager and city tell one from the others. */
export interface HolidayRow {
  day: string;
  jdate: string;
  title: string;
  /** Of the company. */
  official?: boolean | null;
  /** Of a manager's team. */
  local?: boolean | null;
  manager?: string | null;
  manager_id?: number | string | null;
  /** Without one, it is for the whole team. */
  city?: string | null;
  /** Another manager of the viewer's reps has set it. */
  other?: boolean | null;
  /** It is a day of rest anyway. */
  weekend?: boolean | null;
  can_remove?: boolean | null;
}

export interface HolidayBody {
  /** As it was typed: the server reads it. */
  date: string;
  title: string;
  /** Null: for all. */
  city: string | null;
}
