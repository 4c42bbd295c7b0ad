import { fillGaps } from './gaps';

it('gives lists, records and feeding plans what every page reads, wherever a server has left it out', () => {
  const entry = { time: '07:30', week: [1], weight: 15, isOpen: true };
  const reply = {
    objects: null,
    object: { uuid: 'd1', data: null },
    device_member: {
      id: 4,
      created: '2027-01-01T07:30:00.000',
      data: { auth: '1', feed_config: { timerMode: { isOpen: 1, data: [entry, { time: '08:00' }] } } },
    },
    deviceItems: [{ id: 3, data: { poster: 'blank.png', device_model_uuid__toone: { uuid: 'k' } } }],
  };
  expect(fillGaps(reply)).toEqual({
    objects: [],
    meta: {},
    object: { uuid: 'd1', created: '', data: {} },
    device_member: {
      id: 4,
      created: '2027-01-01T07:30:00.000',
      data: {
        auth: '1',
        feed_config: {
          timerMode: { isOpen: 1, data: [entry] },
          buffetMode: { isOpen: 2, data: {} },
          catFoodMode: { isOpen: false, data: [] },
        },
      },
    },
    deviceItems: [
      {
        id: 3,
        created: '',
        data: { poster: 'blank.png', device_model_uuid__toone: { uuid: 'k', created: '', data: {} } },
      },
    ],
  });
});

it('leaves refusals and plain values as they are', () => {
  const refusal = { status: 'error', message: '暂无权限' };
  expect([refusal, 7, null].map(fillGaps)).toEqual([{ status: 'error', message: '暂无权限' }, 7, null]);
});
