import { addEventListener, triggerEvent } from './platformEventBus';

test('a page that is open twice is notified twice, and closing one does not affect the other', () => {
  const received: string[] = [];
  const listenerFor = (name: string) => (data: string) => received.push(`${name} ${data}`);
  const removeTabListener = addEventListener('MISSION_CLAIM_SUCCESS', 'InviteFriends', listenerFor('tab'));
  addEventListener('MISSION_CLAIM_SUCCESS', 'InviteFriends', listenerFor('screen'));
  addEventListener('MISSION_CLAIM_SUCCESS', 'AddCash', listenerFor('add cash'));
  triggerEvent('MISSION_CLAIM_SUCCESS', ['AddCash', 'InviteFriends', 'PageWithoutListener'], 'm1');
  removeTabListener();
  triggerEvent('MISSION_CLAIM_SUCCESS', 'InviteFriends', 'm2');
  expect(received).toEqual(['add cash m1', 'tab m1', 'screen m1', 'screen m2']);
});
