/** The colours that everything is drawn in, by name. */
export interface Palette {
  /** Background of screens, stacks and tab scenes. */
  bg: string;
  /** Cards, sheets, popovers, default buttons, unselected chips, the selected segment, the switch knob. */
  surface: string;
  /** Second surface: track of the segmented control, background of the neutral tone, pressed rows. */
  surface2: string;
  /** Background of text inputs and select boxes. */
  field: string;
  /** Main text. */
  ink: string;
  /** Secondary text, placeholders, default icon colour, text of the neutral tone. */
  muted: string;
  /** Borders of cards, inputs, chips, popovers and sheet footers; switch track when off. */
  line: string;
  /** Faint separators between list rows; tracks of meters. */
  line2: string;
  /** Background of the side navigation of wide windows. */
  navy: string;
  /** Highlighted items and borders in that side navigation. */
  navy2: string;
  /** Text and icons of that side navigation. */
  sideInk: string;
  /** Secondary text of that side navigation. */
  sideMuted: string;
  /** The main accent: primary buttons, ghost-button text, selected chips and check marks, switch when on, spinners, text of the blue tone. */
  blue: string;
  /** Fill of selected chips, background of the blue tone. */
  blueSoft: string;
  /** Text on blue (primary buttons). */
  onBlue: string;
  /** Brand marks (headings and icons of smart suggestions, selection outlines). */
  brand: string;
  /** Marks of AI content (the stripe of AI cards, AI icons). */
  brandCyan: string;
  /** Text of the teal tone. */
  teal: string;
  /** Background of the teal tone. */
  tealSoft: string;
  /** Accent marks (companions of double visits, counters in the side navigation). */
  accent: string;
  /** Text and icons in accent colour. */
  accentInk: string;
  /** Soft accent background. */
  accentSoft: string;
  /** Text on accent. */
  onAccent: string;
  /** Text of the violet tone. */
  violet: string;
  /** Background of the violet tone. */
  violetSoft: string;
  /** Text of the amber tone; warning borders. */
  amber: string;
  /** Background of the amber tone. */
  amberSoft: string;
  /** Text of the red tone; danger buttons; error borders and texts. */
  red: string;
  /** Background of the red tone. */
  redSoft: string;
  /** Text on red (danger buttons). */
  onRed: string;
  /** Text of the green tone; ok buttons. */
  green: string;
  /** Background of the green tone. */
  greenSoft: string;
  /** Text on green (ok buttons). */
  onGreen: string;
  /** Eight chart colours; charts and categories take them by position. */
  series: readonly string[];
}

export const light: Palette = {
  bg: '#f3f7f7',
  surface: '#ffffff',
  surface2: '#f5f9f9',
  field: '#ffffff',
  ink: '#1f2427',
  muted: '#5b6366',
  line: '#dfe7e8',
  line2: '#edf2f2',
  navy: '#024044',
  navy2: '#0a4c50',
  sideInk: '#c0dcdd',
  sideMuted: '#82b2b5',
  blue: '#007a82',
  blueSoft: '#e3f4f5',
  onBlue: '#ffffff',
  brand: '#008c94',
  brandCyan: '#42c1c8',
  teal: '#1a7567',
  tealSoft: '#e2f1ee',
  accent: '#f38c63',
  accentInk: '#ad4f2c',
  accentSoft: '#fdeee7',
  onAccent: '#024044',
  violet: '#6b5bb5',
  violetSoft: '#eeecfa',
  amber: '#9a6200',
  amberSoft: '#fdf3dc',
  red: '#c23434',
  redSoft: '#fdeaea',
  onRed: '#ffffff',
  green: '#187a42',
  greenSoft: '#e4f5ea',
  onGreen: '#ffffff',
  series: ['#00939b', '#de6a38', '#42c1c8', '#1a7567', '#6b5bb5', '#9a6200', '#8a9396', '#c93a3a'],
};

export const dark: Palette = {
  bg: '#0e1415',
  surface: '#161d1f',
  surface2: '#1c2527',
  field: '#12191a',
  ink: '#e6ecec',
  muted: '#9ba8aa',
  line: '#2a3538',
  line2: '#222c2e',
  navy: '#032a2d',
  navy2: '#0b3b3f',
  sideInk: '#c9dcdd',
  sideMuted: '#7fa5a8',
  blue: '#42c1c8',
  blueSoft: '#133b3f',
  onBlue: '#062a2d',
  brand: '#42c1c8',
  brandCyan: '#42c1c8',
  teal: '#55bfa6',
  tealSoft: '#143530',
  accent: '#f59a74',
  accentInk: '#f59a74',
  accentSoft: '#3c2418',
  onAccent: '#062a2d',
  violet: '#aba5ee',
  violetSoft: '#27264a',
  amber: '#e0a33a',
  amberSoft: '#3a2c12',
  red: '#f07b7b',
  redSoft: '#3d1c1c',
  onRed: '#062a2d',
  green: '#5cc98a',
  greenSoft: '#15331f',
  onGreen: '#062a2d',
  series: ['#1f9fa6', '#d9764b', '#8fe0e5', '#55bfa6', '#8f84e6', '#bb8418', '#7d898b', '#e25d5d'],
};
