import { setStringAsync } from 'expo-clipboard';
import { useState } from 'react';
import { Share } from 'react-native';
import { api, path } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { Row } from '@/core/layout';
import { errorText } from '@/core/status';
import { useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { Rating } from '../conversation/types';
import { RatingNote } from './RatingNote';
import { ToolButton } from './ToolButton';

interface AnswerToolsProps {
  /** None where the server didn't store the answer: it can't be rated then. */
  id: number | null | undefined;
  text: string;
  feedback: Rating | undefined;
}

interface Feedback {
  useful: boolean;
  /** What was wrong. */
  note?: string;
}

const send = (id: number, feedback: Feedback) =>
  api.post<{ message: string }>(path('chat', id, 'feedback'), feedback);

export function AnswerTools({ id, text, feedback = null }: AnswerToolsProps) {
  const { c } = useTheme();
  const toast = useToast();
  const [rating, setRating] = useState(feedback);
  const [noteOpen, setNoteOpen] = useState(false);
  const [, run] = useOneAtATime();

  const rate = (answer: number, useful: boolean) =>
    run(() => {
      setRating(useful ? 1 : -1);
      return send(answer, { useful }).then(
        ({ message }) => {
          toast(useful ? message : 'ممنون؛ این پاسخ برای بازبینی مدیر علامت خورد.');
          setNoteOpen(!useful);
        },
        (error) => {
          setRating(rating);
          toast(errorText(error), 'red');
        },
      );
    });

  const explain = (note: string) => {
    if (!note || id == null) return setNoteOpen(false);
    run(() =>
      send(id, { useful: false, note }).then(
        () => {
          toast('ممنون؛ توضیح شما برای بازبینی ثبت شد.');
          setNoteOpen(false);
        },
        (error) => toast(errorText(error), 'red'),
      ),
    );
  };

  const copy = () =>
    setStringAsync(text).then(
      () => toast('متن پاسخ کپی شد.'),
      (error) => toast(errorText(error), 'red'),
    );

  return (
    <>
      <Row gap={0}>
        {id != null && (
          <>
            <ToolButton
              icon={rating === 1 ? 'thumb-up' : 'thumb-up-outline'}
              label="پاسخ مفید بود"
              on={rating === 1}
              color={rating === 1 ? c.green : undefined}
              onPress={() => rate(id, true)}
            />
            <ToolButton
              icon={rating === -1 ? 'thumb-down' : 'thumb-down-outline'}
              label="پاسخ مفید نبود"
              on={rating === -1}
              color={rating === -1 ? c.red : undefined}
              onPress={() => rate(id, false)}
            />
          </>
        )}
        <ToolButton icon="content-copy" label="کپی متن" onPress={copy} />
        <ToolButton
          icon="share-variant-outline"
          label="اشتراک"
          onPress={() => void Share.share({ message: text }).catch(copy)}
        />
      </Row>
      {noteOpen && <RatingNote send={explain} />}
    </>
  );
}
