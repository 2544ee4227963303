export const responsibleGaming = {
  setLimit: 'Set Limit',
  updateLimit: 'Update Limit',
  setTimeLimit: 'Set Time Limit',
  setYourDailyTimeLimit: 'Set your daily game time limit',
  clearLimit: 'Clear Limit',
  okay: 'Okay',
  setAddCashLimit: 'Set Add Cash Limit',
  dailyLimit: 'Daily limit',
  monthlyLimit: 'Monthly limit',
  monthlyLessThanDailyError: "Monthly limit can't be less than daily limit",
};
