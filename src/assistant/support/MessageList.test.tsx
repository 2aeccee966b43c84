import { render, screen } from '@testing-library/react-native';
import { conversationAfter, NEW } from './conversation';
import { MessageList } from './MessageList';
import type { SupportMessage } from './types';

test('an answer without links, reports and next questions still shows', () => {
  const answer: SupportMessage = {
    id: 3,
    role: 'bot',
    text: 'پاسخ',
    created_at: '',
    links: null,
    feedback: null,
  };
  const sent = conversationAfter(NEW, { type: 'sent', text: 'سلام', at: '' });
  const reply = { thread_id: 1, answer, suggested: null, used: 1, cap: 10 };
  const { items, suggested } = conversationAfter(sent, { type: 'answered', reply });
  expect(suggested).toEqual([]);
  render(<MessageList items={items} busy={false} onResend={jest.fn()} />);
  screen.getByText('پاسخ');
});
