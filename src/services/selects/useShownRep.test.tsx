import { act, renderHook } from '@testing-library/react-native';
import { ApiError, api } from '@/core/client';
import { dropRead } from '@/core/reads';
import { useUser } from '@/services/session';
import { useShownRep } from './useShownRep';

jest.mock('@/services/session', () => ({ useUser: jest.fn() }));

const get = jest.spyOn(api, 'get');
const shownTo = (role: string, asked?: string) => {
  jest.mocked(useUser).mockReturnValue({ id: '7', role } as never);
  return renderHook(() => useShownRep(asked)).result;
};
const team = (...ids: string[]) => ({ rows: ids.map((id) => ({ rep: { id } })) });

const answered = () => act(() => jest.advanceTimersByTimeAsync(1));

beforeEach(() => {
  jest.useFakeTimers();
  get.mockReset();
  dropRead('/admin/reps');
});

test('a rep sees his own data, whatever the address says', () => {
  expect(shownTo('rep', '12').current).toMatchObject({ isRep: true, rid: '7', repParam: null });
  expect(get).not.toHaveBeenCalled();
});

test('a manager sees the rep in the address, without a look at the team', () => {
  expect(shownTo('manager', '12').current).toMatchObject({ isRep: false, rid: '12', repParam: '12' });
  expect(get).not.toHaveBeenCalled();
});

test.each([
  [['31', '32'], '31'],
  [[], null],
])('a manager of %j sees %j first', async (ids, rid) => {
  get.mockResolvedValue(team(...ids));
  const shown = shownTo('manager', '');
  expect(shown.current).toMatchObject({ rid: null, isTeamEmpty: false });
  await answered();
  expect(shown.current).toMatchObject({ rid, repParam: rid, isTeamEmpty: rid === null, teamError: null });
});

test('a team that could not be read can be asked for again', async () => {
  get.mockRejectedValueOnce(new ApiError(403, 'نه')).mockResolvedValueOnce(team('31'));
  const shown = shownTo('manager');
  await answered();
  expect(shown.current).toMatchObject({ rid: null, isTeamEmpty: false, teamError: { status: 403 } });
  void shown.current.retryTeam();
  await answered();
  expect(shown.current).toMatchObject({ rid: '31', teamError: null });
});
