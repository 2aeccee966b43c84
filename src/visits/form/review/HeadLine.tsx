import { T } from '@/core/text';

/** The title of a notice, with a word on what becomes of it. */
export const HeadLine = ({ title, note }: { title: string; note: string }) => (
  <T bold>
    {`${title} `}
    <T v="small" muted>
      {note}
    </T>
  </T>
);
