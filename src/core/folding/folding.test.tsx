import { fireEvent, render, screen } from '@testing-library/react-native';
import { T } from '@/core/text';
import { Disclosure, Fold, SectionFold } from '.';

const body = <T>تن</T>;

test.each([
  [
    'Fold',
    (open: boolean) => (
      <Fold title="سر" open={open}>
        {body}
      </Fold>
    ),
  ],
  [
    'SectionFold',
    (open: boolean) => (
      <SectionFold title="سر" open={open}>
        {body}
      </SectionFold>
    ),
  ],
  [
    'Disclosure',
    (open: boolean) => (
      <Disclosure summary="سر" initial={open}>
        {body}
      </Disclosure>
    ),
  ],
])('%s is the user’s once it stands', (_, fold) => {
  render(fold(false));
  expect(screen.queryByText('تن')).toBeNull();
  screen.rerender(fold(true));
  expect(screen.queryByText('تن')).toBeNull();
  fireEvent.press(screen.getByRole('button', { expanded: false }));
  screen.getByText('تن');
  screen.rerender(fold(false));
  screen.getByText('تن');
});

test('a fold shows any count, a section none for an empty text', () => {
  render(
    <>
      <Fold title="الف" n={0}>
        {body}
      </Fold>
      <SectionFold title="ب" n={0}>
        {body}
      </SectionFold>
      <SectionFold title="پ" n="۳ از ۵">
        {body}
      </SectionFold>
      <SectionFold title="ت" n="">
        {body}
      </SectionFold>
    </>,
  );
  for (const title of ['الف  ۰', 'ب  ۰', 'پ  ۳ از ۵', 'ت'])
    screen.getByText(title, { normalizer: (text) => text });
});
