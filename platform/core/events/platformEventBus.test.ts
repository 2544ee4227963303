import { addEventListener, removeEventListener, triggerEvent } from './platformEventBus';

test('the first listener of a page stays until it is removed, and several pages can be told', () => {
  const heard: string[] = [];
  const hear = (name: string) => (data: string) => heard.push(`${name} ${data}`);
  addEventListener('MISSION_CLAIM_SUCCESS', 'Missions', hear('missions'));
  addEventListener('MISSION_CLAIM_SUCCESS', 'Missions', hear('second'));
  addEventListener('MISSION_CLAIM_SUCCESS', 'AddCash', hear('add cash'));
  triggerEvent('MISSION_CLAIM_SUCCESS', ['AddCash', 'Missions', 'Nobody'], 'm1');
  removeEventListener('MISSION_CLAIM_SUCCESS', 'Missions');
  addEventListener('MISSION_CLAIM_SUCCESS', 'Missions', hear('second'));
  triggerEvent('MISSION_CLAIM_SUCCESS', 'Missions', 'm2');
  expect(heard).toEqual(['add cash m1', 'missions m1', 'second m2']);
});
